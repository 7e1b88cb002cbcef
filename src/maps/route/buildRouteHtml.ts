/*
 * Builds the page that draws the route map by joining its own script to shared marker helpers in
 * one HTML document. The script offers `window.__render`, which takes the start, the candidates,
 * the stops and a `fit` flag. Candidate markers are kept by id between calls, while the other
 * overlays are replaced.
 */
import {scriptLiteral} from '@/maps/host/mapBridge'
import {DUBAI} from '@/maps/host/mapDocument'
import {htmlShell, POINTS_JS} from '@/maps/screen/htmlShell'

/**
 * `__render` does nothing until the map exists, so data sent earlier is lost, not queued. A
 * candidate in the route is hidden rather than removed, as its numbered pin stands there, and it
 * shows again once the stop is gone. The line needs two points, such as a start and one stop.
 * Fitting takes in the start and the candidates but not the stops, and is left out only if `fit`
 * is exactly false.
 */
const ROUTE_JS = `
var ROUTE_COLOR = '#C6A15B'
var PIN = 'M12 22C8 16 5 13 5 9a7 7 0 0 1 14 0c0 4-3 7-7 13z'
var candidateMarkers = new Map()
// The start, the stops and the line: few, and drawn anew at each change.
var routeOverlays = []

function initMap() { createMap(${scriptLiteral(DUBAI)}, 11) }

function syncCandidates(candidates) {
  var seen = new Set()
  candidates.forEach(function (point) {
    seen.add(point.id)
    if (!candidateMarkers.has(point.id)) candidateMarkers.set(point.id, tappableMarker(point, dot('#0ea5e9', 1, 1.5)))
    candidateMarkers.get(point.id).setVisible(!point.inRoute)
  })
  candidateMarkers.forEach(function (marker, id) {
    if (seen.has(id)) return
    marker.setMap(null)
    candidateMarkers.delete(id)
  })
}

function startMarker(start) {
  return new google.maps.Marker({map: map, position: positionOf(start), icon: dot('#16a34a', 1, 1.5), zIndex: 999, title: 'start'})
}

function stopMarker(stop, index) {
  return new google.maps.Marker({
    map: map, position: positionOf(stop), zIndex: 500, title: stop.name || '',
    label: {text: String(index + 1), color: '#ffffff', fontSize: '12px', fontWeight: '600'},
    icon: {
      path: PIN, scale: 1.7, fillColor: ROUTE_COLOR, fillOpacity: 1, strokeColor: '#ffffff', strokeWeight: 1.5,
      anchor: new google.maps.Point(12, 22), labelOrigin: new google.maps.Point(12, 9),
    },
  })
}

window.__render = function (data) {
  if (!map) return
  var starts = data.start ? [data.start] : []
  var candidates = data.candidates || []
  var stops = data.route || []
  var path = starts.concat(stops).map(positionOf)
  syncCandidates(candidates)
  clearArr(routeOverlays)
  routeOverlays = starts.map(startMarker).concat(stops.map(stopMarker))
  if (path.length > 1) {
    routeOverlays.push(new google.maps.Polyline({map: map, path: path, strokeColor: ROUTE_COLOR, strokeOpacity: 0.8, strokeWeight: 3}))
  }
  if (data.fit !== false) fitPoints(starts.concat(candidates), 14)
}`

export const buildRouteHtml = (lang: string) => htmlShell({lang, body: POINTS_JS + ROUTE_JS})
