import {enableScreens} from 'react-native-screens'

// Without it the browser keeps painting the tabs behind the one that is shown.
enableScreens(true)
