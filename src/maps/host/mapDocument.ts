import {MAP_BRIDGE_JS} from './mapBridge'
import {MAP_BASE_URL, MAPS_KEY, usesStandIn} from './mapSettings'

/** Where a map begins that has nothing else to show. */
export const DUBAI = {lat: 25.2048, lng: 55.2708}

/** The options of every map that can be moved: no extra controls, and one finger pans. */
export const MAP_OPTIONS = {
  mapTypeControl: false,
  fullscreenControl: false,
  streetViewControl: false,
  gestureHandling: 'greedy',
}

/** For the script of a page that tells of a rejected key. */
export const AUTH_FAILURE_JS = `window.gm_authFailure = function () { postMsg({type: 'authFailure'}) }`

/** The element that loads the maps script, which then calls the page's `initMap`. Its failure is for `MapWebView`. */
function loaderScript(lang?: string, libraries = '', key = MAPS_KEY) {
  const host = usesStandIn(key) ? MAP_BASE_URL : 'https://maps.googleapis.com'
  const query = [`key=${key}`, libraries && `libraries=${libraries}`, lang && `language=${lang}`, 'callback=initMap']
  return `<script async defer onerror="postMsg({type: 'scriptFailed'})" src="${host}/maps/api/js?${query.filter(Boolean).join('&')}"></script>`
}

interface MapDocument {
  lang?: string
  /** The page's own; it may call `postMsg`, and defines `initMap`. */
  script: string
  headExtra?: string
  /** What the body holds; the map's element has the id "map". */
  elements?: string
  libraries?: string
  apiKey?: string
}

/** What all five map pages have in common. */
export function mapDocument({lang, script, headExtra = '', elements = '<div id="map"></div>', libraries, apiKey}: MapDocument) {
  return `<!DOCTYPE html>
<html${lang ? ` lang="${lang}"` : ''}>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>html, body {margin: 0; height: 100%; overflow: hidden; background: #e5e7eb} #map {width: 100%; height: 100%}</style>
${headExtra}
</head>
<body>
${elements}
<script>${MAP_BRIDGE_JS}
${script}
</script>
${loaderScript(lang, libraries, apiKey)}
</body>
</html>`
}
