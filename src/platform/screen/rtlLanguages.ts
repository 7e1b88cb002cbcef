/** Codes of the languages that run from right to left; of these the app itself speaks Arabic only. */
export const RTL_LANGUAGES: readonly string[] = ['ar', 'he', 'fa', 'ur']
