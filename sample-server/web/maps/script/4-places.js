// The geocoder and the suggestions of a search box; the sample server answers both.
const {maps} = window.google
const {Emitter, element, ask} = maps.standIn

/** Null when the server fails. */
async function findPlaces(path, query) {
  const answer = await ask(path, query)
  if (!answer?.ok) return null
  return (await answer.json()).map(({at, ...place}) => ({...place, geometry: {location: maps.LatLng.of(at)}}))
}

maps.Geocoder = class {
  async geocode({location, address}, onAnswer) {
    const point = location && maps.LatLng.of(location)
    const results = await findPlaces('geocode', point ? {lat: point.lat(), lng: point.lng()} : {address})
    onAnswer(results, !results ? 'ERROR' : results.length > 0 ? 'OK' : 'ZERO_RESULTS')
  }
}

class Autocomplete extends Emitter {
  list = element('div', {role: 'listbox'}, 'position: fixed; z-index: 9; background: #fff; box-shadow: 0 2px 6px #0004')

  constructor(input) {
    super()
    this.input = input
    document.body.append(this.list)
    input.addEventListener('input', () => this.suggest(input.value))
    input.addEventListener('blur', () => this.list.replaceChildren())
    // The box keeps the focus until a suggestion is chosen.
    this.list.addEventListener('mousedown', event => event.preventDefault())
  }

  getPlace = () => this.place

  /** The sample places are too few to prefer those in view. */
  bindTo() {}

  async suggest(typed) {
    const places = await findPlaces('suggest', {typed})
    if (this.input.value !== typed || document.activeElement !== this.input) return
    const {x, bottom, width} = this.input.getBoundingClientRect()
    Object.assign(this.list.style, {left: `${x}px`, top: `${bottom + 4}px`, width: `${width}px`})
    this.list.replaceChildren(...(places ?? []).map(place => this.rowOf(place)))
  }

  rowOf(place) {
    const row = element('div', {role: 'option', dir: 'auto'}, 'padding: 12px; font: 13px sans-serif; cursor: pointer')
    row.textContent = place.formatted_address
    row.addEventListener('click', () => {
      this.place = place
      this.input.value = place.formatted_address
      this.input.blur()
      this.emit('place_changed')
    })
    return row
  }
}

if (maps.standIn.libraries.includes('places')) maps.places = {Autocomplete}
