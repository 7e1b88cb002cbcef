import type {GestureHandlerRootView} from 'react-native-gesture-handler'

// From its own file: the library's index would bring every gesture and the animation library into the start.
// eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would have our compiler check the library's sources
const root = require('react-native-gesture-handler/src/components/GestureHandlerRootView')

/** Lies round the whole app, so that gestures are recognised in it. */
export const GestureRoot: typeof GestureHandlerRootView = root.default
