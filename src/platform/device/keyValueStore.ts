import * as SecureStore from 'expo-secure-store'

/** The phone's store takes only letters, digits, ".", "-" and "_" in a key. */
const keyOnDevice = (key: string) =>
  key.replace(/[^\w.-]/g, character => `_x${character.charCodeAt(0).toString(16)}`)

/** Small texts that outlive a run, encrypted by the phone. */
export const keyValueStore = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(keyOnDevice(key)),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(keyOnDevice(key), value),
  delete: (key: string): Promise<void> => SecureStore.deleteItemAsync(keyOnDevice(key)),
}
