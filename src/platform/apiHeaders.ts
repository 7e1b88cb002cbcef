/** React Native's HTTP client would keep the answers in its cache on disk, also after signing out. */
export const apiHeaders: Record<string, string> = {'Cache-Control': 'no-store'}
