import {parsePhoneNumberFromString} from 'libphonenumber-js'

/** A telephone number as others may read it over the shoulder: "+971 50****4567". */
export function maskPhone(raw: string | null | undefined): string {
  const typed = raw?.trim() ?? ''
  if (!typed) return ''
  const number = parsePhoneNumberFromString(typed.replace(/^00(?=\d)/, '+'))
  return number ? `+${number.countryCallingCode} ${maskMiddle(number.nationalNumber)}` : maskMiddle(typed)
}

function maskMiddle(text: string): string {
  const signs = text.replace(/\s/g, '')
  if (signs.length <= 4) return '****'
  if (signs.length <= 6) return `${signs[0]}****${signs.at(-1)}`
  return `${signs.slice(0, 2)}****${signs.slice(-4)}`
}
