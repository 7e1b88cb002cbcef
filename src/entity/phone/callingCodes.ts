import type {RegionOption} from '@/entity/fields/addressService'

/** The lists spell a country's code in either case. */
export const countryIn = (countries: readonly RegionOption[], code: string | null) =>
  countries.find(({value}) => value.toUpperCase() === code?.toUpperCase())

export const phoneCodeOf = (country?: RegionOption) => (typeof country?.phoneCode === 'string' ? country.phoneCode : '')

/** A stored number as its country and the rest; without a known calling code all of it is the rest. */
export function splitPhone(phone: string, countries: readonly RegionOption[]): {country: string | null; number: string} {
  let found = {country: null as string | null, number: phone}
  let longest = 0
  for (const country of countries) {
    const code = phoneCodeOf(country)
    const prefix = code.length > longest && spellingsOf(code).find(spelling => phone.startsWith(spelling))
    if (!prefix) continue
    found = {country: country.value, number: phone.slice(prefix.length)}
    longest = code.length
  }
  return found
}

/** Without its "+", a single digit is more likely the start of a local number. */
function spellingsOf(code: string) {
  const digits = code.replace('+', '')
  return digits.length >= 2 ? [code, digits] : [code]
}

export const joinPhone = (phoneCode: string, number: string) => (number.trim() ? phoneCode + number : '')
