type Place = [code: string, latitude: number, longitude: number, radius: number]

const emirates: Place[] = [
  ['abu-dhabi', 23.7, 53.9, 1.3],
  ['dubai', 25.0, 55.3, 0.3],
  ['sharjah', 25.35, 55.62, 0.16],
  ['ajman', 25.42, 55.46, 0.07],
  ['umm-al-quwain', 25.52, 55.68, 0.09],
  ['ras-al-khaimah', 25.75, 55.97, 0.18],
  ['fujairah', 25.35, 56.28, 0.2],
]

const vietnam: Place[] = [
  ['ha-noi', 21.0, 105.75, 0.4],
  ['da-nang', 16.05, 108.05, 0.3],
  ['ho-chi-minh', 10.8, 106.7, 0.4],
  ['can-tho', 10.1, 105.55, 0.3],
]

const china: Place[] = [
  ['guangdong', 23.4, 113.4, 2.2],
  ['zhejiang', 29.2, 120.0, 1.6],
]

/** An octagon about the middle: rough, but a region that can be coloured and tapped. */
const outline = ([, latitude, longitude, radius]: Place) =>
  Array.from({length: 9}, (_, i) => {
    const angle = ((i % 8) * Math.PI) / 4
    return [longitude + radius * Math.cos(angle), latitude + radius * Math.sin(angle)]
  })

const geoJson = (places: Place[], property: string) => ({
  type: 'FeatureCollection',
  features: places.map(place => ({
    type: 'Feature',
    properties: {[property]: place[0]},
    geometry: {type: 'Polygon', coordinates: [outline(place)]},
  })),
})

const topoJson = (places: Place[], object: string) => ({
  type: 'Topology',
  objects: {
    [object]: {
      type: 'GeometryCollection',
      geometries: places.map(([slug], i) => ({type: 'Polygon', properties: {slug}, arcs: [[i]]})),
    },
  },
  arcs: places.map(outline),
})

/** The region outlines that the maps load, by path. */
export const boundaries: Record<string, object> = {
  '/geo/ae-emirates.topo.json': topoJson(emirates, 'emirates'),
  '/geo/cn-provinces.geo.json': geoJson(china, 'name'),
  '/geo/vn-provinces.geo.json': geoJson(vietnam, 'NAME_1'),
}
