// expo-localization also finds out how each language writes numbers, and the first page would wait for that.

/** Language codes as the browser prefers them, best first. */
export const deviceLanguages = (): string[] => navigator.languages.map(tag => tag.split('-')[0] ?? '')

export const deviceTimeZone = (): string | null => Intl.DateTimeFormat().resolvedOptions().timeZone
