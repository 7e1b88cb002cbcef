import {reloadAppAsync} from 'expo'
import {isEnabled, reloadAsync} from 'expo-updates'
import {keyValueStore} from '@/platform/device/keyValueStore'

const KEY = 'dv.restarted'

/** The update service also takes up an update that was fetched; it is off in development. */
export async function restart(): Promise<void> {
  await keyValueStore.set(KEY, '1')
  try {
    await (isEnabled && !__DEV__ ? reloadAsync() : reloadAppAsync())
  } catch (error) {
    await keyValueStore.delete(KEY)
    throw error
  }
}

/** Whether it was `restart` that started this run; asked once a run. */
export async function wasRestarted(): Promise<boolean> {
  const mark = await keyValueStore.get(KEY)
  if (mark) await keyValueStore.delete(KEY)
  return mark !== null
}
