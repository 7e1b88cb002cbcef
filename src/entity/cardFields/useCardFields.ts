import {useEffect} from 'react'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {resolveCardFieldKeys} from './cardFields'
import {useCardFieldPreferenceStore} from './useCardFieldPreferenceStore'

/** The lines that the cards of a kind of record show for this person. */
export function useCardFields(entityType: string) {
  const identity = useIdentity()
  const load = useCardFieldPreferenceStore(state => state.load)
  const save = useCardFieldPreferenceStore(state => state.save)
  const preference = useCardFieldPreferenceStore(state => state.cache[entityType])
  const isMissing = preference === undefined
  useEffect(() => {
    if (identity && isMissing) void load(entityType)
  }, [identity, isMissing, entityType, load])
  return {
    fieldKeys: resolveCardFieldKeys(entityType, preference?.fieldKeys),
    save: (fieldKeys: string[]) => save(entityType, fieldKeys),
  }
}
