import {scriptLiteral} from '@/maps/host/mapBridge'
import {mapDocument} from '@/maps/host/mapDocument'

/** It names no language: the maps service chooses that of the address. */
export const buildMiniMapHtml = (data: {lat: number; lng: number; geocode: boolean}) =>
  mapDocument({
    script: `
var P = ${scriptLiteral(data)}

function initMap() {
  var position = {lat: P.lat, lng: P.lng}
  var map = new google.maps.Map(document.getElementById('map'), {
    center: position, zoom: 16, disableDefaultUI: true, gestureHandling: 'none',
    clickableIcons: false, keyboardShortcuts: false, draggable: false,
  })
  new google.maps.Marker({map: map, position: position})
  if (!P.geocode) return
  try {
    new google.maps.Geocoder().geocode({location: position}, function (results, status) {
      if (status === 'OK' && results && results[0]) postMsg({type: 'address', address: results[0].formatted_address || ''})
    })
  } catch (error) {}
}`,
  })
