// Named for itself, so that the page has its direction before anything is drawn.
import '@/platform/screen/direction'
import {InteractionManager} from 'react-native'
import {enableScreens} from 'react-native-screens'
// What can be tried through `crmTest` is there from the start.
import '@/platform/updates/overTheAir'
import '@/platform/updates/packageInstaller'
import '@/platform/device/pushes'

// Without it the browser keeps painting the tabs behind the one that is shown.
enableScreens(true)

// A list of react-native-web adds its next rows when the browser says that it is idle, which may never come. With a
// deadline (in ms) it uses a timer. This can go when its lists no longer wait for the InteractionManager.
InteractionManager.setDeadline(50)
