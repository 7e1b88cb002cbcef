import {createPreferenceStore} from '@/entity/preferences/createPreferenceStore'
import {getCardFieldPreference, saveCardFieldPreference} from './cardFieldPreferenceService'

export const useCardFieldPreferenceStore = createPreferenceStore('cardFieldPreference.load', {
  read: getCardFieldPreference,
  write: saveCardFieldPreference,
})
