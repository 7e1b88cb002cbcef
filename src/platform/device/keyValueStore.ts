import * as SecureStore from 'expo-secure-store'

/** The phone's store takes only letters, digits, ".", "-" and "_" in a key. */
const keyOnDevice = (key: string) =>
  key.replace(/[^\w.-]/g, character => `_x${character.charCodeAt(0).toString(16)}`)

/**
 * What has been read or written in this run. Every request needs its token, and all calls of Expo's modules wait for
 * each other: one that takes a minute, as the look-up of an address may, would hold up the whole app.
 */
const known = new Map<string, string | null>()

/** Small texts that outlive a run, encrypted by the phone. */
export const keyValueStore = {
  async get(key: string): Promise<string | null> {
    if (!known.has(key)) {
      const text = await SecureStore.getItemAsync(keyOnDevice(key))
      // It may have been written meanwhile.
      if (!known.has(key)) known.set(key, text)
    }
    return known.get(key) ?? null
  },
  async set(key: string, value: string): Promise<void> {
    await SecureStore.setItemAsync(keyOnDevice(key), value)
    known.set(key, value)
  },
  async delete(key: string): Promise<void> {
    await SecureStore.deleteItemAsync(keyOnDevice(key))
    known.set(key, null)
  },
}
