/** A page can't open the browser's settings. */
export const openAppSettings: (() => Promise<void>) | null = null
