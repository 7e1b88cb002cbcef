import {useImperativeHandle, type Ref} from 'react'
import {View} from 'react-native'

/** What the app has run in its web views. */
export const injectJavaScript = jest.fn<void, [script: string]>()

export function WebViewStandIn({ref, ...props}: {ref?: Ref<unknown>}) {
  useImperativeHandle(ref, () => ({injectJavaScript}))
  return <View testID="web-view" {...props} />
}
