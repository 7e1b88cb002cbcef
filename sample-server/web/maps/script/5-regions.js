// Coloured regions. Each is a button named by its first property, with its colour in `fill`.
const {maps} = window.google
const {Emitter, shape} = maps.standIn

function regionOf({properties, geometry: {type, coordinates}}) {
  const polygons = type === 'MultiPolygon' ? coordinates : [coordinates]
  const rings = polygons.flat().map(ring => ring.map(([lng, lat]) => new maps.LatLng(lat, lng)))
  return {
    rings,
    node: shape('path', {role: 'button', 'aria-label': Object.values(properties)[0]}, 'cursor: pointer'),
    getProperty: name => properties[name],
    getGeometry: () => ({forEachLatLng: visit => rings.flat().forEach(point => visit(point))}),
  }
}

class Data extends Emitter {
  regions = []
  styleOf = () => ({})

  constructor(map) {
    super()
    this.map = map
    map.addListener('view_changed', () => this.draw())
  }

  addGeoJson({features}) {
    for (const feature of features.map(regionOf)) {
      feature.node.addEventListener('click', () => this.emit('click', {feature}))
      this.map.drawing.append(feature.node)
      this.regions.push(feature)
    }
    this.draw()
  }

  forEach = visit => this.regions.forEach(region => visit(region))

  setStyle(styleOf) {
    this.styleOf = styleOf
    this.draw()
  }

  draw() {
    const lineOf = ring => ring.map(point => this.map.pixelOf(point)).map(({x, y}) => `${x},${y}`)
    for (const region of this.regions) {
      const {fillColor = '#999', fillOpacity = 1, strokeColor = '#000', strokeWeight = 1} = this.styleOf(region)
      const d = region.rings.map(ring => `M${lineOf(ring).join('L')}Z`).join('')
      const look = {d, fill: fillColor, 'fill-opacity': fillOpacity, stroke: strokeColor, 'stroke-width': strokeWeight}
      for (const [name, value] of Object.entries(look)) region.node.setAttribute(name, value)
    }
  }
}

maps.Map = class extends maps.Map {
  data = new Data(this)
}
