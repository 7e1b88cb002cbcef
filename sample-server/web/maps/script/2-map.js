// A plain map: a grid with the names of the sample places. Its element tells `data-center` and `data-zoom`.
const {maps} = window.google
const {Emitter, element, shape, followDrags, towns} = maps.standIn

const [MIN_ZOOM, MAX_ZOOM] = [2, 18]
const GRID = 64
const LAYER = 'position: absolute; inset: 0; width: 100%; height: 100%;'
const RADIAN = Math.PI / 180

/** Mercator: the world as a square of `size` pixels. */
const project = ({lat, lng}, size) => ({
  x: (lng() / 360 + 0.5) * size,
  y: (0.5 - Math.asinh(Math.tan(lat() * RADIAN)) / (2 * Math.PI)) * size,
})
const unproject = ({x, y}, size) =>
  new maps.LatLng(Math.atan(Math.sinh((0.5 - y / size) * 2 * Math.PI)) / RADIAN, (x / size - 0.5) * 360)

/** What lies on it goes into `drawing` (an svg) or `pins`, and finds its place with `pixelOf` at each "view_changed". */
maps.Map = class extends Emitter {
  ground = element('canvas', {}, LAYER)
  drawing = shape('svg', {}, LAYER)
  pins = element('div', {}, `${LAYER} pointer-events: none; isolation: isolate`)

  constructor(box, {center, zoom, gestureHandling, disableDefaultUI}) {
    super()
    this.box = box
    box.style.cssText += 'position: relative; overflow: hidden; touch-action: none; user-select: none; direction: ltr'
    box.append(this.ground, this.drawing, this.pins)
    this.show(center, zoom)
    new ResizeObserver(() => this.show(this.center, this.zoom)).observe(box)
    if (gestureHandling !== 'none') this.listen()
    if (!disableDefaultUI) this.addZoomButtons()
  }

  getCenter = () => this.center
  getZoom = () => this.zoom
  setCenter = center => this.show(center, this.zoom)
  setZoom = zoom => this.show(this.center, zoom)

  fitBounds({south, north, west, east}, margin = 0) {
    const [a, b] = [new maps.LatLng(north, west), new maps.LatLng(south, east)].map(corner => project(corner, 256))
    const room = side => Math.max(side - 2 * margin, 1)
    const scale = Math.min(room(this.width) / (b.x - a.x), room(this.height) / (b.y - a.y))
    this.show(unproject({x: (a.x + b.x) / 2, y: (a.y + b.y) / 2}, 256), Math.floor(Math.log2(scale)))
  }

  pixelOf(point) {
    const {x, y} = project(maps.LatLng.of(point), this.size)
    return {x: x - this.corner.x, y: y - this.corner.y}
  }

  pointAt(x, y) {
    return unproject({x: x + this.corner.x, y: y + this.corner.y}, this.size)
  }

  show(center, zoom) {
    this.center = maps.LatLng.of(center)
    this.zoom = Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, zoom))
    this.size = 256 * 2 ** this.zoom
    this.width = this.box.clientWidth
    this.height = this.box.clientHeight
    const {x, y} = project(this.center, this.size)
    this.corner = {x: x - this.width / 2, y: y - this.height / 2}
    this.box.dataset.center = `${this.center.lat().toFixed(4)},${this.center.lng().toFixed(4)}`
    this.box.dataset.zoom = this.zoom
    this.paintGround()
    this.emit('view_changed')
  }

  paintGround() {
    const {ground, width, height, corner} = this
    const density = window.devicePixelRatio
    Object.assign(ground, {width: width * density, height: height * density})
    const pen = ground.getContext('2d')
    pen.scale(density, density)
    pen.fillStyle = '#e9ede6'
    pen.fillRect(0, 0, width, height)
    pen.fillStyle = '#fafbf8'
    for (let x = -corner.x % GRID; x < width; x += GRID) pen.fillRect(x, 0, 2, height)
    for (let y = -corner.y % GRID; y < height; y += GRID) pen.fillRect(0, y, width, 2)
    if (this.zoom < 10) return
    Object.assign(pen, {fillStyle: '#6b7280', font: '11px sans-serif', textAlign: 'center'})
    for (const town of towns) {
      const {x, y} = this.pixelOf(town)
      pen.fillText(town.name, x, y + 16)
    }
  }

  listen() {
    const {box} = this
    followDrags(box, (dx, dy) => this.setCenter(this.pointAt(this.width / 2 - dx, this.height / 2 - dy)))
    box.addEventListener('click', ({clientX, clientY}) => {
      const {x, y} = box.getBoundingClientRect()
      this.emit('click', {latLng: this.pointAt(clientX - x, clientY - y)})
    })
    let turned = 0
    box.addEventListener('wheel', event => {
      event.preventDefault()
      turned += event.deltaY
      if (Math.abs(turned) < 100) return
      this.setZoom(this.zoom - Math.sign(turned))
      turned = 0
    })
  }

  addZoomButtons() {
    const column = element('div', {}, 'position: absolute; right: 8px; top: calc(50% - 34px); display: grid; gap: 4px')
    const look = 'width: 32px; height: 32px; border: 0; border-radius: 4px; background: #fff; color: #444; font-size: 18px'
    for (const [name, sign, step] of [['Zoom in', '+', 1], ['Zoom out', '−', -1]]) {
      const button = element('button', {'aria-label': name}, `${look}; box-shadow: 0 1px 3px #0004`)
      button.textContent = sign
      button.addEventListener('click', event => {
        event.stopPropagation()
        this.setZoom(this.zoom + step)
      })
      column.append(button)
    }
    this.box.append(column)
  }
}
