/** The Arabic faces are built into the package (app.json), so there is nothing to wait for. */
export const useArabicFonts = (): boolean => true
