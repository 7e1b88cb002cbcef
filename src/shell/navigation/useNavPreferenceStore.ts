import {create} from 'zustand'
import {messageOf} from '@/core/messageOf'
import {onIdentityChange} from '@/core/onIdentityChange'
import {captureException} from '@/core/telemetry'
import {getNavPreference, saveNavPreference, type NavPreference} from './navPreferenceService'

interface NavPreferenceState {
  /** Null when nothing is saved, nothing is loaded yet, or the load failed. */
  preference: NavPreference | null
  /** A load has ended, successfully or not. */
  loaded: boolean
  loading: boolean
  /** Why the last load failed. */
  error: string | null
  /** Never fails. `force` loads again. */
  load: (options?: {force?: boolean}) => Promise<NavPreference | null>
  save: (preference: NavPreference) => Promise<NavPreference | null>
  reset: () => void
}

const EMPTY = {preference: null, loaded: false, loading: false, error: null}

export const useNavPreferenceStore = create<NavPreferenceState>((set, get) => {
  /** Every reset begins another owner; what the server answers to an earlier one is dropped. */
  let owner = 0
  let pending: Promise<NavPreference | null> | null = null
  /** The number of the last save, and of the newest one that was answered: a slow one must not undo what came after it. */
  let saves = 0
  let answered = 0

  async function loadFor(asking: number) {
    const outcome = await getNavPreference().then(
      preference => ({preference, error: null}),
      error => {
        captureException(error, {scope: 'navPreference.load'})
        return {preference: null, error: messageOf(error)}
      },
    )
    if (asking !== owner) return null
    pending = null
    set({...outcome, loaded: true, loading: false})
    return outcome.preference
  }

  return {
    ...EMPTY,

    load({force = false} = {}) {
      if (!force && get().loaded) return Promise.resolve(get().preference)
      if (!pending) {
        set({loading: true, error: null})
        pending = loadFor(owner)
      }
      return pending
    },

    async save(preference) {
      const asking = owner
      const number = ++saves
      const stored = await saveNavPreference(preference)
      if (asking === owner && number > answered) {
        answered = number
        set({preference: stored, loaded: true, error: null})
      }
      return stored
    },

    reset() {
      owner += 1
      pending = null
      set(EMPTY)
    },
  }
})

onIdentityChange(() => useNavPreferenceStore.getState().reset())
