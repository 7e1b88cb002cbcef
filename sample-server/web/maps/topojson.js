// Reads as much of TopoJSON as the sample boundaries use: polygons whose arcs run forwards and hold plain degrees.
window.topojson = {
  feature: ({arcs}, {geometries}) => ({
    type: 'FeatureCollection',
    features: geometries.map(({type, properties, arcs: rings}) => ({
      type: 'Feature',
      properties,
      geometry: {type, coordinates: rings.map(ring => ring.flatMap(index => arcs[index]))},
    })),
  }),
}
