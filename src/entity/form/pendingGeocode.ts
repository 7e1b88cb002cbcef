/** Where a record lies. Without coordinates the server looks the address up. */
export interface Position {
  addressText: string | null
  latitude: number | null
  longitude: number | null
}

/** The one changed address of a form, from the region field `fieldKey`: picked on a map, or typed and so without coordinates. */
export interface PendingGeocode extends Position {
  fieldKey: string
  addressText: string
}

/** What is pending after a region field was changed by hand. */
export function pendingAfterTyping(
  pending: PendingGeocode | null,
  fieldKey: string,
  address: string,
  initialAddress: string,
): PendingGeocode | null {
  const addressText = address.trim()
  if (addressText !== initialAddress.trim()) return {fieldKey, addressText, latitude: null, longitude: null}
  return pending?.fieldKey === fieldKey && pending.latitude === null ? null : pending
}

/** What is sent, if anything. A new record falls back on `formAddress`, the address of its first region field. */
export function positionOf(pending: PendingGeocode | null, formAddress = ''): Position | null {
  if (!pending && !formAddress) return null
  const {latitude = null, longitude = null} = pending ?? {}
  return {addressText: pending?.addressText || formAddress || null, latitude, longitude}
}
