import {onIdentityChange} from '@/core/identity/onIdentityChange'
import {readPhone} from '@/entity/phone/readPhone'

/** Reading a number takes a tenth of the time that its card does, and cards come back while scrolling. */
const known = new Map<string, string>()
onIdentityChange(() => known.clear())

/** A telephone number as others may read it over the shoulder: "+971 50****4567". */
export function maskPhone(raw: string | null | undefined): string {
  const typed = raw?.trim() ?? ''
  const masked = known.get(typed) ?? mask(typed)
  known.set(typed, masked)
  return masked
}

function mask(typed: string): string {
  if (!typed) return ''
  const number = readPhone(typed.replace(/^00(?=\d)/, '+'))
  return number ? `+${number.countryCallingCode} ${maskMiddle(number.nationalNumber)}` : maskMiddle(typed)
}

function maskMiddle(text: string): string {
  const signs = text.replace(/\s/g, '')
  if (signs.length <= 4) return '****'
  if (signs.length <= 6) return `${signs[0]}****${signs.at(-1)}`
  return `${signs.slice(0, 2)}****${signs.slice(-4)}`
}
