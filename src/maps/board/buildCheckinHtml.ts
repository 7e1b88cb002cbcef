import {scriptLiteral} from '@/maps/host/mapBridge'
import {DUBAI} from '@/maps/host/mapDocument'
import {htmlShell, POINTS_JS} from '@/maps/screen/htmlShell'

export const CHECKIN_COLORS = {trusted: '#16A34A', suspect: '#EF4444'}

const BODY = `${POINTS_JS}
var COLORS = ${scriptLiteral(CHECKIN_COLORS)}
var markers = []

function initMap() { createMap(${scriptLiteral(DUBAI)}, 10) }

window.__render = function (data) {
  if (!map) return
  var points = data.points || []
  clearArr(markers)
  markers = points.map(function (point) {
    return tappableMarker(point, dot(point.credibility === 'suspect' ? COLORS.suspect : COLORS.trusted, 0.9, 1))
  })
  if (data.fit !== false) fitPoints(points, 13)
}`

export const buildCheckinHtml = (lang: string) => htmlShell({lang, body: BODY})
