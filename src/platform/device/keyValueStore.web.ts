/** The browser has no secure store; the browser build is for trying and testing the app. */
export const keyValueStore = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(key),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(key, value),
  delete: async (key: string): Promise<void> => localStorage.removeItem(key),
}
