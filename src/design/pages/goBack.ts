import {router} from 'expo-router'

/** One page back; from a page that was opened by its address there is none, so to the start. */
export function goBack() {
  if (router.canGoBack()) router.back()
  else router.replace('/')
}
