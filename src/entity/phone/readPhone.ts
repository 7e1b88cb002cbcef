import {parsePhoneNumberFromString, type CountryCode} from 'libphonenumber-js/max'

/**
 * A telephone number as somebody wrote it; one without a calling code is of the country `home`. By the library's smaller
 * tables "201012345678", a mobile phone in Egypt, could be one in China too.
 */
export const readPhone = (text: string, home?: string | null) =>
  parsePhoneNumberFromString(text, home?.toUpperCase() as CountryCode | undefined)
