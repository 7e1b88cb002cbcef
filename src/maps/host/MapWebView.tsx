import {useImperativeHandle, useRef, useState, type Ref} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {PickNotice} from '@/design/picking/PickNotice'
import {useColors} from '@/design/theme/useColors'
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

/**
 * Shows a map page; it fills its parent. Where the maps script can't be loaded, it says so and offers Retry; of a mere
 * picture nothing is left then but what lies behind it.
 */
export function MapWebView({html, onMessage, style, interactive = true, still, title, ref}: MapWebViewProps) {
  const t = useT()
  const {bgPage} = useColors()
  const page = useRef<WebPageHandle>(null)
  const [attempt, setAttempt] = useState(0)
  const pageKey = `${attempt} ${html}`
  const [failedPage, setFailedPage] = useState('')
  useImperativeHandle(ref, () => ({inject: code => page.current?.run(`(function(){${code}})();true;`)}), [])
  function hear(message: MapBridgeMessage) {
    if (message.type === 'scriptFailed') setFailedPage(pageKey)
    else onMessage?.(message)
  }
  const failed = failedPage === pageKey
  if (failed && still) return null
  return (
    <View style={[styles.host, still && styles.still, style]}>
      <WebPage
        key={pageKey}
        ref={page}
        html={html}
        baseUrl={MAP_BASE_URL}
        title={title}
        scrolls={interactive}
        still={still}
        onText={text => deliver(text, hear)}
      />
      {failed && (
        <View style={[styles.failure, {backgroundColor: bgPage}]}>
          <PickNotice text={t('map.common.loadFailed')} onRetry={retrying(() => setAttempt(attempt + 1))} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  host: {flex: 1, overflow: 'hidden'},
  still: {pointerEvents: 'none'},
  failure: {...StyleSheet.absoluteFill, justifyContent: 'center'},
})
