import {settings} from '@/platform/settings'

/** Empty where the maps are not configured. */
export const MAPS_KEY = settings.mapsKey

/** The base address of every map page, without a slash at its end. */
export const MAP_BASE_URL = settings.webOrigin

/** With the key "sample" the pages take their scripts from the web origin, where the sample server has stand-ins. */
export const usesStandIn = (key = MAPS_KEY) => key === 'sample'

/** Where the link to driving directions leads; on the phone the maps app takes it. */
export const DIRECTIONS_ORIGIN = 'https://www.google.com'
