import {scriptLiteral} from '@/maps/host/mapBridge'
import {MAP_BASE_URL, usesStandIn} from '@/maps/host/mapSettings'
import {htmlShell} from '@/maps/screen/htmlShell'
import type {CountryGeoConfig} from './countryGeo'

/** The fills of the regions, from the fewest records to the most. */
export const HEAT_RAMP = ['#F7EFDC', '#E9D19A', '#D6B15F', '#BC8E3A', '#8C6522']
export const NO_DATA = '#F1F5F9'

const TOPOJSON_READER = usesStandIn()
  ? `<script src="${MAP_BASE_URL}/maps/topojson.js"></script>`
  : `<script src="https://cdn.jsdelivr.net/npm/topojson-client@3.1.0/dist/topojson-client.min.js"
  integrity="sha384-Ukv1p/xTma6P4/2bY5KzWBw+ydSpXmhCMtyciIQVDJ1RmOxtCYNMF1uXT9T63H67" crossorigin="anonymous"></script>`

const BODY = `
var HEAT_RAMP = ${scriptLiteral(HEAT_RAMP)}
var COUNTS = {}
var MAX = 0

function fillFor(count) {
  if (!count || MAX <= 0) return ${scriptLiteral(NO_DATA)}
  return HEAT_RAMP[[0.2, 0.4, 0.6, 0.8].filter(function (bound) { return count / MAX > bound }).length]
}

function slugOf(region) { return region.getProperty(CFG.slugProp) }
function countOf(region) { return COUNTS[slugOf(region)] || 0 }

function styleFn(region) {
  return {fillColor: fillFor(countOf(region)), fillOpacity: 0.85, strokeColor: '#ffffff', strokeWeight: 1}
}

function fitRegions(isWanted, margin) {
  var bounds = new google.maps.LatLngBounds()
  map.data.forEach(function (region) {
    var geometry = isWanted(region) && region.getGeometry()
    if (geometry) geometry.forEachLatLng(function (point) { bounds.extend(point) })
  })
  if (!bounds.isEmpty()) map.fitBounds(bounds, margin)
}

window.__paint = function (counts, max) {
  COUNTS = counts || {}
  MAX = max || 0
  if (map) map.data.setStyle(styleFn)
}

window.__focus = function (slug) {
  if (!map) return
  map.data.forEach(function (region) {
    if (slugOf(region) === slug) fitRegions(function (other) { return other === region }, 32)
  })
}

function addFeatures(geojson) {
  map.data.addGeoJson(geojson)
  map.data.setStyle(styleFn)
  map.data.addListener('click', function (event) {
    postMsg({type: 'province', slug: slugOf(event.feature), count: countOf(event.feature)})
  })
  fitRegions(function () { return true }, 24)
  postMsg({type: 'loaded'})
}

function loadGeo() {
  fetch(CFG.geoUrl)
    .then(function (answer) { return answer.json() })
    .then(function (json) {
      addFeatures(json.type === 'Topology' ? topojson.feature(json, json.objects[CFG.topoObjectKey]) : json)
    })
    .catch(function () { postMsg({type: 'geoFailed'}) })
}

function initMap() {
  createMap(CFG.center, CFG.zoom)
  loadGeo()
}`

export const buildChoroplethHtml = ({lang, ...config}: CountryGeoConfig & {lang: string}) =>
  htmlShell({lang, headExtra: TOPOJSON_READER, body: `var CFG = ${scriptLiteral(config)}${BODY}`})
