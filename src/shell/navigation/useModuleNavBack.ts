import {router, useRoute} from 'expo-router'
import {useNavLayout} from '@/shell/navigation/arranging/useNavLayout'

function onBack() {
  if (router.canGoBack()) router.back()
  else router.replace('/more')
}

/** The way back from a module's list. There is none from a module that has a place on the bottom bar. */
export function useModuleNavBack() {
  // The screen's own route: the one in front would take the button away and bring it back with every page opened.
  const {name} = useRoute()
  const {tabSlots} = useNavLayout()
  return {onBack, hideBack: tabSlots.some(({routeName}) => routeName === name)}
}
