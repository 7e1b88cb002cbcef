import {Linking} from 'react-native'

/** The app's own page in the system's settings, where a refused permission is given. */
export const openAppSettings: (() => Promise<void>) | null = () => Linking.openSettings()
