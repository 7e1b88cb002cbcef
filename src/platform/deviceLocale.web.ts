/** Language codes as the browser prefers them, best first; without writing numbers in each of them, for which the first page would wait. */
export const deviceLanguages = (): string[] => navigator.languages.flatMap(tag => tag.split('-')[0] ?? [])

export const deviceTimeZone = (): string | null => Intl.DateTimeFormat().resolvedOptions().timeZone
