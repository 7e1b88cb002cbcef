import {createPreferenceStore} from '@/entity/preferences/createPreferenceStore'
import {getCardActionPreference, saveCardActionPreference} from './cardActionPreferenceService'

export const useCardActionPreferenceStore = createPreferenceStore('cardActionPreference.load', {
  read: getCardActionPreference,
  write: saveCardActionPreference,
})
