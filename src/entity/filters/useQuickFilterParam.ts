import {useEffect, useEffectEvent} from 'react'
import {useLocalSearchParams, useNavigation} from 'expo-router'

/** Takes the quick filter that a link has brought to this screen out of its route; one that isn't among `keys` stays. */
export function useQuickFilterParam<Key extends string>(keys: readonly Key[], apply: (quickFilter: Key) => void) {
  // `qfNonce` is the time of sending, so that the same filter sent again is a change.
  const {quickFilter, qfNonce, ...others} = useLocalSearchParams()
  // Not `router.setParams`: it changes whichever screen is in front, and writes "undefined" into the address.
  const navigation = useNavigation<{replaceParams: (params: object) => void}>()
  const key = keys.find(allowed => allowed === quickFilter)

  const take = useEffectEvent((taken: Key) => {
    apply(taken)
    navigation.replaceParams(others)
  })
  useEffect(() => {
    if (key) take(key)
  }, [key, qfNonce])
}
