// Markers and lines. A marker is a button named by its title, with its label as its text and its colour in `data-fill`.
const {maps} = window.google
const {Emitter, element, shape, followDrags} = maps.standIn

const USUAL_PIN = {
  path: 'M12 22C8 16 5 13 5 9a7 7 0 0 1 14 0c0 4-3 7-7 13z',
  anchor: {x: 12, y: 22},
  scale: 1.7,
  fillColor: '#dc2626',
  strokeColor: '#fff',
}

/** What lies on a map and keeps its place there. */
class Overlay extends Emitter {
  attach(map, layer) {
    this.watch?.remove()
    this.node.remove()
    this.map = map
    if (!map) return
    map[layer].append(this.node)
    this.watch = map.addListener('view_changed', () => this.place())
    this.place()
  }
}

/** The icon in a box of its size, and the point of the box that stands on the position. A path fills 24 by 24 units. */
function drawIcon({path, scale = 1, anchor, labelOrigin, fillColor, fillOpacity = 1, strokeColor, strokeWeight = 1}, label) {
  const isCircle = path === maps.SymbolPath.CIRCLE
  const size = isCircle ? 2 * (scale + strokeWeight) : 24 * scale
  const middle = {x: size / 2, y: size / 2}
  const scaled = point => (point && !isCircle ? {x: point.x * scale, y: point.y * scale} : middle)
  const paint = {fill: fillColor, 'fill-opacity': fillOpacity, stroke: strokeColor, 'stroke-width': strokeWeight}
  const picture = shape('svg', {width: size, height: size}, 'display: block')
  const outline = isCircle
    ? shape('circle', {...paint, cx: middle.x, cy: middle.y, r: scale})
    : shape('path', {...paint, d: path, transform: `scale(${scale})`, 'vector-effect': 'non-scaling-stroke'})
  picture.append(outline)
  if (label) {
    const {text = label, color = '#000', fontSize = '14px', fontWeight = 400} = label
    const centred = {...scaled(labelOrigin), 'text-anchor': 'middle', 'dominant-baseline': 'central'}
    picture.appendChild(shape('text', centred, `fill: ${color}; font: ${fontWeight} ${fontSize} sans-serif`)).append(text)
  }
  return {picture, foot: scaled(anchor)}
}

maps.Marker = class extends Overlay {
  constructor({map, position, icon = USUAL_PIN, label, title, zIndex = 0, draggable, visible = true}) {
    super()
    const {picture, foot} = drawIcon(icon, label)
    this.position = maps.LatLng.of(position)
    this.node = element(
      'div',
      {role: 'button', 'aria-label': title || 'Marker', title: title ?? '', 'data-fill': icon.fillColor},
      `position: absolute; left: ${-foot.x}px; top: ${-foot.y}px; z-index: ${zIndex}; pointer-events: auto; cursor: pointer`,
    )
    this.node.append(picture)
    if (draggable) this.followFinger()
    this.node.addEventListener('click', event => {
      event.stopPropagation()
      this.emit('click', {latLng: this.position})
    })
    this.setVisible(visible)
    this.setMap(map)
  }

  getPosition = () => this.position
  setMap = map => this.attach(map, 'pins')
  setVisible = visible => void (this.node.hidden = !visible)

  setPosition(position) {
    this.position = maps.LatLng.of(position)
    if (this.map) this.place()
  }

  place() {
    const {x, y} = this.map.pixelOf(this.position)
    this.node.style.transform = `translate(${x}px, ${y}px)`
  }

  followFinger() {
    const move = (dx, dy) => {
      const {x, y} = this.map.pixelOf(this.position)
      this.setPosition(this.map.pointAt(x + dx, y + dy))
    }
    followDrags(this.node, move, () => this.emit('dragend', {latLng: this.position}))
  }
}

maps.Polyline = class extends Overlay {
  constructor({map, path, strokeColor, strokeOpacity = 1, strokeWeight = 1}) {
    super()
    const paint = {fill: 'none', stroke: strokeColor, 'stroke-opacity': strokeOpacity, 'stroke-width': strokeWeight}
    this.path = path.map(maps.LatLng.of)
    this.node = shape('polyline', {...paint, role: 'img', 'aria-label': 'Line'})
    this.setMap(map)
  }

  setMap = map => this.attach(map, 'drawing')

  place() {
    const pixels = this.path.map(point => this.map.pixelOf(point))
    this.node.setAttribute('points', pixels.map(({x, y}) => `${x},${y}`).join(' '))
  }
}
