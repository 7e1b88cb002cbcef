import {requireHost} from './apiHost'

interface BuildSettings {
  apiHost?: string
  webOrigin?: string
  mapsKey?: string
  storageDomain?: string
  pushProjectId?: string
  appVariant?: string
}

const LOOPBACK = /^(localhost|127(\.\d{1,3}){3}|\[::1\])(:\d+)?$/i

/** `pageOrigin` is the origin of the page that shows the browser build; the phone has none. */
export function readSettings(build: BuildSettings, pageOrigin: string | null) {
  const apiOrigin = originOf(build.apiHost?.trim(), pageOrigin)
  return {
    /** Ready to use, without a slash at its end. */
    apiBaseUrl: `${apiOrigin}/api`,
    /** Where the region boundaries of the maps lie. */
    webOrigin: build.webOrigin?.trim().replace(/\/+$/, '') || apiOrigin,
    mapsKey: build.mapsKey ?? '',
    /** Addresses on its subdomains name stored files of ours. */
    storageDomain: build.storageDomain?.trim().toLowerCase() ?? '',
    pushProjectId: build.pushProjectId ?? '',
    /** Shown as a banner, unless it is empty or "production". */
    appVariant: build.appVariant ?? '',
  }
}

function originOf(host: string | undefined, pageOrigin: string | null): string {
  if (!host && pageOrigin) return pageOrigin
  return `${LOOPBACK.test(requireHost(host)) ? 'http' : 'https'}://${host}`
}

// The bundler puts the values in by these very expressions: they can't be read in a loop or by a variable name.
export const settings = readSettings(
  {
    apiHost: process.env.EXPO_PUBLIC_API_HOST,
    webOrigin: process.env.EXPO_PUBLIC_WEB_ORIGIN,
    mapsKey: process.env.EXPO_PUBLIC_MAPS_KEY,
    storageDomain: process.env.EXPO_PUBLIC_STORAGE_DOMAIN,
    pushProjectId: process.env.EXPO_PUBLIC_PUSH_PROJECT_ID,
    appVariant: process.env.EXPO_PUBLIC_ENV_BANNER,
  },
  typeof document === 'undefined' ? null : document.location.origin,
)
