import {create} from 'zustand'
import {onIdentityChange} from '@/core/onIdentityChange'
import {captureException} from '@/core/telemetry'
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
  /** Changes with every reset, and for one kind of record with every save: what was asked before is out of date. */
  let owner = 0
  const saves = new Map<string, number>()
  const versionOf = (entityType: string) => `${owner} ${saves.get(entityType) ?? 0}`

  const keep = (entityType: string, preference: CardFieldPreference | null) =>
    set(({cache}) => ({cache: {...cache, [entityType]: preference}}))

  return {
    cache: {},

    async load(entityType, {force = false} = {}) {
      const known = get().cache[entityType]
      if (!force && known !== undefined) return known
      const version = versionOf(entityType)
      const preference = await getCardFieldPreference(entityType).catch(error => {
        captureException(error, {scope: 'cardFieldPreference.load', entityType})
        return null
      })
      if (version === versionOf(entityType)) keep(entityType, preference)
      return get().cache[entityType] ?? null
    },

    async save(entityType, fieldKeys) {
      const asking = owner
      const preference = await saveCardFieldPreference(entityType, fieldKeys)
      if (asking !== owner) return
      saves.set(entityType, (saves.get(entityType) ?? 0) + 1)
      keep(entityType, preference)
    },

    reset() {
      owner += 1
      set({cache: {}})
    },
  }
})

onIdentityChange(() => useCardFieldPreferenceStore.getState().reset())
