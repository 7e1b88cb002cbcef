import {Linking} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'

/** Where no app can open the link, the user at least sees what it was about. */
const open = (link: string, text: string) =>
  Linking.openURL(link).then(
    () => undefined,
    () => showToast({message: text, kind: 'info'}),
  )

/** The same, after asking the system whether an app takes such links. */
export async function openIfPossible(link: string, text: string) {
  if (await Linking.canOpenURL(link).catch(() => false)) await open(link, text)
  else showToast({message: text, kind: 'info'})
}

export const mapSearchLink = (address: string) => `https://maps.google.com/?q=${encodeURIComponent(address)}`

export const dialPhone = (phone: string) => open(`tel:${phone}`, phone)

export const searchOnMap = (query: string, text = query) => open(mapSearchLink(query), text)

/** A pin with a name, for a place without an address. */
export function showOnMap(latitude: number, longitude: number, name: string) {
  const point = `${latitude},${longitude}`
  return open(`geo:${point}?q=${point}(${encodeURIComponent(name)})`, name)
}
