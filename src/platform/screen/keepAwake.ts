import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake'

const TAG = 'recorder'

/** Whether the screen stays on by itself. It fails without a window, and in a browser that refuses. */
export const keepAwake = (on: boolean) => (on ? activateKeepAwakeAsync(TAG) : deactivateKeepAwake(TAG))
