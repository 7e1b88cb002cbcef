import {Linking} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'

/** Where no app can open the link, the user at least sees what it was about. */
const open = (link: string, text: string) =>
  Linking.openURL(link).then(
    () => undefined,
    () => showToast({message: text, kind: 'info'}),
  )

export const dialPhone = (phone: string) => open(`tel:${phone}`, phone)

export const searchOnMap = (address: string) =>
  open(`https://maps.google.com/?q=${encodeURIComponent(address)}`, address)
