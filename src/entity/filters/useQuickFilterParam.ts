import {useEffect, useEffectEvent} from 'react'
import {useLocalSearchParams, useNavigation} from 'expo-router'

interface QuickFilterParams {
  quickFilter?: string
  /** The time of sending, so that the same filter sent again is a change. */
  qfNonce?: string
}

/** Takes the quick filter that a link has brought to this screen out of its route; one that isn't among `keys` stays. */
export function useQuickFilterParam<Key extends string>(keys: readonly Key[], apply: (quickFilter: Key) => void) {
  const {quickFilter, qfNonce} = useLocalSearchParams()
  // Not `router.setParams`: that changes whichever screen is in front.
  const navigation = useNavigation<{setParams: (params: QuickFilterParams) => void}>()
  const key = keys.find(allowed => allowed === quickFilter)

  const take = useEffectEvent((taken: Key) => {
    apply(taken)
    navigation.setParams({quickFilter: undefined, qfNonce: undefined})
  })
  useEffect(() => {
    if (key) take(key)
  }, [key, qfNonce])
}
