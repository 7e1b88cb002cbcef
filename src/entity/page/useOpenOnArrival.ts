import {useEffect, useEffectEvent} from 'react'
import {useLocalSearchParams, useNavigation} from 'expo-router'

/**
 * Opens what a link has asked for with `param=value`, as soon as the page is `ready`. The request then leaves the
 * route, so that a reload doesn't repeat it while another link does.
 */
export function useOpenOnArrival(param: string, value: string, ready: boolean, open: () => void) {
  const {[param]: asked, ...others} = useLocalSearchParams()
  // Not `router.setParams`, which changes whichever screen is in front.
  const navigation = useNavigation<{replaceParams: (params: object) => void}>()
  const due = ready && asked === value

  const take = useEffectEvent(() => {
    open()
    navigation.replaceParams(others)
  })
  useEffect(() => {
    if (due) take()
  }, [due])
}
