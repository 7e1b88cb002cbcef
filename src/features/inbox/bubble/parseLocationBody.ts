import {fieldsIn, textIn} from '@/core/http/listIn'

interface SentPlace {
  name: string
  address: string
  /** Null where no map can be drawn. */
  point: {lat: number; lng: number} | null
}

export function parseLocationBody(body: string | null | undefined): SentPlace {
  const {latitude: lat, longitude: lng, name, address} = fieldsIn(readJson(body ?? '{}'))
  const usable = isCoordinate(lat) && isCoordinate(lng) && (lat !== 0 || lng !== 0)
  return {name: textIn(name), address: textIn(address), point: usable ? {lat, lng} : null}
}

const isCoordinate = (value: unknown): value is number => Number.isFinite(value)

function readJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}
