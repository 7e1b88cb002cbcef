// Named for itself, so that the page has its direction before anything is drawn.
import './direction'
import {enableScreens} from 'react-native-screens'
// What can be tried through `crmTest` is there from the start.
import './overTheAir'
import './packageInstaller'
import './pushes'

// Without it the browser keeps painting the tabs behind the one that is shown.
enableScreens(true)
