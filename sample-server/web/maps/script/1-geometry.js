// Points, bounds and listeners: what the rest stands on.
const {maps} = window.google

class LatLng {
  /** Takes `{lat, lng}` with numbers, or another LatLng. */
  static of(point) {
    return point instanceof LatLng ? point : new LatLng(point.lat, point.lng)
  }

  constructor(lat, lng) {
    if (!Number.isFinite(lat) || !Number.isFinite(lng)) throw new TypeError(`Not a position: ${lat}, ${lng}`)
    this.lat = () => lat
    this.lng = () => lng
  }
}

class LatLngBounds {
  south = Infinity
  north = -Infinity
  west = Infinity
  east = -Infinity

  extend(point) {
    const {lat, lng} = LatLng.of(point)
    this.south = Math.min(this.south, lat())
    this.north = Math.max(this.north, lat())
    this.west = Math.min(this.west, lng())
    this.east = Math.max(this.east, lng())
    return this
  }

  isEmpty() {
    return this.south > this.north
  }
}

class Point {
  constructor(x, y) {
    Object.assign(this, {x, y})
  }
}

class Emitter {
  #listeners = {}

  addListener(name, listener) {
    const listeners = (this.#listeners[name] ??= new Set())
    listeners.add(listener)
    return {remove: () => listeners.delete(listener)}
  }

  emit(name, event) {
    this.#listeners[name]?.forEach(listener => listener(event))
  }
}

function dress(node, attributes, style) {
  for (const [name, value] of Object.entries(attributes)) node.setAttribute(name, value)
  node.style.cssText = style
  return node
}

/** Calls `onMove(dx, dy)` while a finger drags `node`; the click that ends a drag reaches nobody. */
function followDrags(node, onMove, onEnd) {
  let dragged = false
  node.addEventListener('click', event => dragged && event.stopImmediatePropagation(), true)
  window.addEventListener('pointerdown', () => (dragged = false), true)
  node.addEventListener('pointerdown', down => {
    down.stopPropagation()
    let last = down
    const move = event => {
      const [dx, dy] = [event.clientX - last.clientX, event.clientY - last.clientY]
      if (event.pointerId !== down.pointerId || (!dragged && Math.hypot(dx, dy) < 4)) return
      dragged = true
      last = event
      onMove(dx, dy)
    }
    const drag = new AbortController()
    const end = () => {
      drag.abort()
      if (dragged) onEnd?.()
    }
    for (const [name, listener] of Object.entries({pointermove: move, pointerup: end, pointercancel: end}))
      window.addEventListener(name, listener, {signal: drag.signal})
  })
}

Object.assign(maps, {LatLng, LatLngBounds, Point, SymbolPath: {CIRCLE: 0}})
Object.assign(maps.standIn, {
  Emitter,
  followDrags,
  element: (tag, attributes = {}, style = '') => dress(document.createElement(tag), attributes, style),
  shape: (tag, attributes = {}, style = '') =>
    dress(document.createElementNS('http://www.w3.org/2000/svg', tag), attributes, style),
})
