import {getCalendars, getLocales} from 'expo-localization'

/** Language codes as the device prefers them, best first. */
export const deviceLanguages = (): string[] => getLocales().map(locale => locale.languageCode ?? '')

export const deviceTimeZone = (): string | null => getCalendars()[0]?.timeZone ?? null
