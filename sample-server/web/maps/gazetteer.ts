import {allPlaces, type Place} from '../../entity/places'
import {provinces} from '../../entity/regions'
import type {Label} from '../../label'

type Language = keyof Label

/** In degrees: about five kilometres. */
const NEAR = 0.045

function regionsOf(place: Place) {
  const province = provinces[place.country]?.find(({value}) => value === place.province)
  return {province: province?.label, city: province?.cities.find(({value}) => value === place.city)?.label}
}

function describe(place: Place, language: Language, number = '', [lat, lng] = place.at) {
  const {province, city} = regionsOf(place)
  const country = new Intl.DisplayNames([language], {type: 'region'}).of(place.country)
  const names = {
    street_number: number,
    route: place.street,
    locality: city?.[language],
    administrative_area_level_1: province?.[language],
    country,
  }
  const lines = [`${number} ${place.street}`.trim(), names.locality, names.administrative_area_level_1, country]
  return {
    at: {lat, lng},
    name: place.street,
    formatted_address: lines.filter(Boolean).join(', '),
    address_components: Object.entries(names)
      .filter(([, name]) => name)
      .map(([type, name]) => ({types: [type], long_name: name, short_name: type === 'country' ? place.country : name})),
  }
}

/** The nearest street, whose numbers rise with the distance from its beginning; nothing far from all places. */
export function addressesAt(lat: number, lng: number, language: Language) {
  const distanceOf = ({at}: Place) => Math.hypot(at[0] - lat, at[1] - lng)
  const [nearest] = allPlaces.filter(place => distanceOf(place) < NEAR).sort((a, b) => distanceOf(a) - distanceOf(b))
  return nearest ? [describe(nearest, language, String(1 + Math.round(distanceOf(nearest) * 5000)), [lat, lng])] : []
}

const holds = (text: string, part: string) => text.toLowerCase().includes(part.toLowerCase())

/** The places whose street the address names, else those whose city it names. */
export function placesNamedIn(address: string, language: Language) {
  const byStreet = allPlaces.filter(({street}) => holds(address, street))
  const byCity = allPlaces.filter(place => Object.values(regionsOf(place).city ?? {}).some(name => holds(address, name)))
  return (byStreet.length > 0 ? byStreet : byCity).map(place => describe(place, language))
}

export function suggestions(typed: string, language: Language) {
  const namesOf = (place: Place) => [place.street, ...Object.values(regionsOf(place)).flatMap(label => Object.values(label ?? {}))]
  const found = allPlaces.filter(place => typed.trim() && namesOf(place).some(name => holds(name, typed.trim())))
  return found.slice(0, 5).map(place => describe(place, language))
}

/** The names that are written on the map. */
export const towns = (language: Language) =>
  allPlaces.map(place => {
    const {city, province} = regionsOf(place)
    return {name: (city ?? province)?.[language] ?? '', lat: place.at[0], lng: place.at[1]}
  })
