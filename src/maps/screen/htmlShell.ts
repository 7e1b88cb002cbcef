import {scriptLiteral} from '@/maps/host/mapBridge'
import {AUTH_FAILURE_JS, MAP_OPTIONS, mapDocument} from '@/maps/host/mapDocument'

/** A page's `initMap` calls `createMap(center, zoom)`, which sets `map` and posts "ready". */
const CREATE_MAP_JS = `
var map = null

function createMap(center, zoom) {
  map = new google.maps.Map(document.getElementById('map'), Object.assign({center: center, zoom: zoom}, ${scriptLiteral(MAP_OPTIONS)}))
  postMsg({type: 'ready'})
}`

/** For the body of a page that draws points, each with `id`, `lat`, `lng` and `name`. */
export const POINTS_JS = `
function positionOf(point) { return {lat: point.lat, lng: point.lng} }

function dot(color, opacity, border) {
  return {path: google.maps.SymbolPath.CIRCLE, scale: 6, fillColor: color, fillOpacity: opacity, strokeColor: '#ffffff', strokeWeight: border}
}

function tappableMarker(point, icon) {
  var marker = new google.maps.Marker({map: map, position: positionOf(point), icon: icon, title: point.name || ''})
  marker.addListener('click', function () { postMsg({type: 'tapPoint', id: point.id}) })
  return marker
}

function clearArr(overlays) {
  overlays.splice(0).forEach(function (overlay) { overlay.setMap(null) })
}

function fitPoints(points, zoomOfOne) {
  if (points.length === 1) {
    map.setCenter(positionOf(points[0]))
    map.setZoom(zoomOfOne)
  } else if (points.length > 1) {
    var bounds = new google.maps.LatLngBounds()
    points.forEach(function (point) { bounds.extend(positionOf(point)) })
    map.fitBounds(bounds, 48)
  }
}`

interface HtmlShell {
  lang: string
  /** The page's own script. */
  body: string
  headExtra?: string
  libraries?: string
}

/** The page of a map screen. */
export const htmlShell = ({body, ...rest}: HtmlShell) =>
  mapDocument({...rest, script: [CREATE_MAP_JS, body, AUTH_FAILURE_JS].join('\n')})
