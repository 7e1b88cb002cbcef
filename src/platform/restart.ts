import {reloadAppAsync} from 'expo'
import {isEnabled, reloadAsync} from 'expo-updates'

/** The update service also takes up an update that was fetched; it is off in development. */
export const restart = () => (__DEV__ || !isEnabled ? reloadAppAsync() : reloadAsync())
