import {useImperativeHandle, useRef, type Ref} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {WebPage, type WebPageHandle} from '@/platform/screen/WebPage'
import {deliver, type MapBridgeMessage} from './mapBridge'
import {MAP_BASE_URL} from './mapSettings'

export interface MapWebViewHandle {
  /** Runs code in the page: `inject(pageCall('__focus', slug))`. */
  inject(code: string): void
}

interface MapWebViewProps {
  /** A new text loads a new page; the same text keeps the loaded one. */
  html: string
  onMessage?: (message: MapBridgeMessage) => void
  style?: StyleProp<ViewStyle>
  /** Whether the page scrolls. */
  interactive?: boolean
  /** A mere picture: taps go to what holds it. */
  still?: boolean
  /** Names the frame in a browser. */
  title?: string
  ref?: Ref<MapWebViewHandle>
}

/** Shows a map page; it fills its parent. */
export function MapWebView({html, onMessage, style, interactive = true, still, title, ref}: MapWebViewProps) {
  const page = useRef<WebPageHandle>(null)
  useImperativeHandle(ref, () => ({inject: code => page.current?.run(`(function(){${code}})();true;`)}), [])
  return (
    <View style={[styles.host, still && styles.still, style]}>
      <WebPage
        key={html}
        ref={page}
        html={html}
        baseUrl={MAP_BASE_URL}
        title={title}
        scrolls={interactive}
        still={still}
        onText={text => deliver(text, onMessage)}
      />
    </View>
  )
}

const styles = StyleSheet.create({host: {flex: 1, overflow: 'hidden'}, still: {pointerEvents: 'none'}})
