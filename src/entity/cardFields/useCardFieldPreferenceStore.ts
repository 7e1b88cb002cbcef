import {create} from 'zustand'
import {createAnswerOrder} from '@/core/http/answerOrder'
import {onIdentityChange} from '@/core/identity/onIdentityChange'
import {captureException} from '@/core/feedback/telemetry'
import {getCardFieldPreference, saveCardFieldPreference, type CardFieldPreference} from './cardFieldPreferenceService'

interface CardFieldPreferenceState {
  /** Null: the server was asked and gave no choice. Without an entry it was not asked yet. */
  cache: Record<string, CardFieldPreference | null>
  /** Never fails. `force` asks the server again. */
  load: (entityType: string, options?: {force?: boolean}) => Promise<CardFieldPreference | null>
  save: (entityType: string, fieldKeys: string[]) => Promise<void>
  reset: () => void
}

export const useCardFieldPreferenceStore = create<CardFieldPreferenceState>((set, get) => {
  const answers = new Map<string, ReturnType<typeof createAnswerOrder>>()
  const answersOn = (entityType: string) => {
    const order = answers.get(entityType) ?? createAnswerOrder()
    answers.set(entityType, order)
    return order
  }

  const keep = (entityType: string, preference: CardFieldPreference | null) =>
    set(({cache}) => ({cache: {...cache, [entityType]: preference}}))

  return {
    cache: {},

    async load(entityType, {force = false} = {}) {
      const known = get().cache[entityType]
      if (!force && known !== undefined) return known
      const counts = answersOn(entityType).unchangedCounts()
      const preference = await getCardFieldPreference(entityType).catch(error => {
        captureException(error, {scope: 'cardFieldPreference.load', entityType})
        return null
      })
      if (counts()) keep(entityType, preference)
      return get().cache[entityType] ?? null
    },

    async save(entityType, fieldKeys) {
      const counts = answersOn(entityType).newestCounts()
      const preference = await saveCardFieldPreference(entityType, fieldKeys)
      if (counts()) keep(entityType, preference)
    },

    reset() {
      answers.forEach(order => order.reset())
      set({cache: {}})
    },
  }
})

onIdentityChange(() => useCardFieldPreferenceStore.getState().reset())
