import {useEffect} from 'react'
import {useIdentity} from '@/core/identity/onIdentityChange'
import type {PreferenceState} from './createPreferenceStore'

/** One entry of a preference store, loaded whenever it is missing. */
export function usePreference<Preference, Choice>(state: PreferenceState<Preference, Choice>, entityType: string) {
  const {cache, load, save} = state
  const identity = useIdentity()
  const preference = cache[entityType]
  const isMissing = preference === undefined
  useEffect(() => {
    if (identity && isMissing) void load(entityType)
  }, [identity, isMissing, entityType, load])
  return {
    preference: preference ?? null,
    isKnown: !isMissing,
    reload: () => load(entityType, {force: true, _silent: true}),
    save: (choice: Choice) => save(entityType, choice),
  }
}
