import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react'
import type {WebPageProps} from './WebPage'

const FILL = {position: 'absolute', inset: 0, width: '100%', height: '100%', border: 0} as const

/** The frame has the app's own origin, which lets the app run scripts in it. */
export function WebPage({html, baseUrl, title, onText, scrolls = true, still = false, ref}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  useImperativeHandle(ref, () => ({run: script => void (frame.current?.contentWindow as typeof window | null)?.eval(script)}), [])

  const hear = useEffectEvent(({source, origin, data}: MessageEvent) => {
    if (source === frame.current?.contentWindow && origin === window.origin && typeof data === 'string') onText(data)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  return (
    <iframe
      ref={frame}
      title={title}
      srcDoc={html.replace('<head>', () => `<head><base href="${encodeURI(baseUrl)}/">`)}
      scrolling={scrolls && !still ? undefined : 'no'}
      tabIndex={still ? -1 : undefined}
      style={FILL}
    />
  )
}
