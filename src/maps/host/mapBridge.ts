import {fieldsIn, isText} from '@/core/http/listIn'

/** A place as the maps service names it. */
export interface MapPick {
  lat: number
  lng: number
  /** Empty while, or where, the point has none. */
  address: string
  /** Its code of two letters. */
  country: string | null
  provinceName: string | null
  cityName: string | null
  districtName: string | null
  streetText: string | null
}

/** What a page tells the app. */
export type MapBridgeMessage =
  | {type: 'ready' | 'authFailure' | 'scriptFailed' | 'loaded' | 'geoFailed'}
  | {type: 'tapPoint'; id: string}
  | {type: 'province'; slug: string; count: number}
  | ({type: 'picked'} & MapPick)
  | {type: 'address'; address: string}

/** Gives a page its `postMsg`. The target "/" is the frame's own origin, which is the app's. */
export const MAP_BRIDGE_JS = `
function postMsg(payload) {
  var text = JSON.stringify(payload)
  if (window.ReactNativeWebView && window.ReactNativeWebView.postMessage) window.ReactNativeWebView.postMessage(text)
  else if (window.parent && window.parent !== window) window.parent.postMessage(text, '/')
}`

/** Hands on what a page has posted. What is no message is dropped, and so is a failure of the handler. */
export function deliver(text: string, onMessage?: (message: MapBridgeMessage) => void) {
  try {
    const message: unknown = JSON.parse(text)
    if (isText(fieldsIn(message).type)) onMessage?.(message as MapBridgeMessage)
  } catch {}
}

/** A value as it may stand in a page's script: no text in it can end the script. */
export const scriptLiteral = (value: unknown) => JSON.stringify(value ?? null).replace(/</g, '\\u003c')

/** The code for `inject` that calls a function of the page, if the page has it by now. */
export const pageCall = (name: '__render' | '__paint' | '__focus', ...args: unknown[]) =>
  `if(window.${name}){window.${name}(${args.map(scriptLiteral).join(',')});}`
