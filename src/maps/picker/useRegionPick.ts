import {useEffect, useEffectEvent, useState} from 'react'
import {fieldsIn, textIn} from '@/core/http/listIn'
import type {FieldValues} from '@/entity/form/matchesVisibility'
import type {Point} from '@/entity/form/pendingGeocode'
import {addressOf} from '@/entity/form/recordMetadata'
import type {MapPick} from '@/maps/host/mapBridge'
import {resolveMapRegion} from './resolveMapRegion'

/** What a form offers so that its region fields can be picked on the map. */
interface PickableForm {
  visible: boolean
  valueOf: (key: string) => unknown
  /** Where the field's present value lies, as far as that is known. */
  pointOf: (key: string) => Point | null
  /** Lays `region` over the field's value, and keeps the point for saving. */
  place: (key: string, region: FieldValues, point: Point) => void
}

/** `open(key)` shows the picker for a region field; `picker` are the properties of its `MapPickerSheet`. */
export function useRegionPick(form: PickableForm) {
  const [fieldKey, setFieldKey] = useState<string | null>(null)
  const [confirmed, setConfirmed] = useState<{key: string; pick: MapPick} | null>(null)
  if (!form.visible && (fieldKey !== null || confirmed)) {
    setFieldKey(null)
    setConfirmed(null)
  }

  const place = useEffectEvent(form.place)
  useEffect(() => {
    if (!confirmed) return
    const {key, pick} = confirmed
    let counts = true
    void resolveMapRegion(pick).then(({region, detailAddress}) => {
      if (!counts) return
      place(key, {...region, address: detailAddress || pick.address}, {latitude: pick.lat, longitude: pick.lng})
      setConfirmed(null)
    })
    return () => void (counts = false)
  }, [confirmed])

  const value = fieldKey === null ? null : form.valueOf(fieldKey)
  const {country} = fieldsIn(value)
  const point = fieldKey === null ? null : form.pointOf(fieldKey)
  return {
    open: (key: string) => setFieldKey(key),
    /** The field whose pick is still being looked up: a form saved now would be without it. */
    resolvingKey: confirmed?.key ?? null,
    picker: {
      visible: fieldKey !== null,
      initial: {address: addressOf(value), country: textIn(country), lat: point?.latitude, lng: point?.longitude},
      onClose: () => setFieldKey(null),
      onConfirm(pick: MapPick) {
        setFieldKey(null)
        if (fieldKey !== null) setConfirmed({key: fieldKey, pick})
      },
    },
  }
}
