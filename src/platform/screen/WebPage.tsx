import {useImperativeHandle, useRef, useState, type Ref} from 'react'
import {StyleSheet} from 'react-native'
import {WebView} from 'react-native-webview'

export interface WebPageHandle {
  /** Runs a script in the page, and tells nothing of what came of it. */
  run(script: string): void
}

export interface WebPageProps {
  /** A whole document. Its owner gives each one a `key`, so that nothing of the page before is heard any more. */
  html: string
  baseUrl: string
  /** Names the frame in a browser. */
  title?: string
  /** Gets each text that the page posts. */
  onText: (text: string) => void
  scrolls?: boolean
  /** A mere picture, which may not ask for the position nor keep anything. */
  still?: boolean
  ref?: Ref<WebPageHandle>
}

/** After so many, a page that crashes is left alone. */
const MOST_RESTARTS = 3

/** A page of our own making; it fills its parent. */
export function WebPage({html, baseUrl, onText, scrolls = true, still = false, ref}: WebPageProps) {
  const view = useRef<WebView>(null)
  // Android ends a web view's renderer when memory is short, as behind the maps app. That view stays blank for good.
  const [restarts, setRestarts] = useState(0)
  useImperativeHandle(ref, () => ({run: script => view.current?.injectJavaScript(script)}), [])
  return (
    <WebView
      key={restarts}
      ref={view}
      source={{html, baseUrl}}
      originWhitelist={['*']}
      javaScriptEnabled
      domStorageEnabled={!still}
      geolocationEnabled={!still}
      allowsInlineMediaPlayback={!still}
      setSupportMultipleWindows={false}
      scrollEnabled={scrolls && !still}
      onMessage={event => onText(event.nativeEvent.data)}
      onRenderProcessGone={({nativeEvent}) => {
        if (!nativeEvent.didCrash || restarts < MOST_RESTARTS) setRestarts(restarts + 1)
      }}
      style={styles.page}
    />
  )
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'transparent'}})
