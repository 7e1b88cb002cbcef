import type {AccessibilityProps} from 'react-native'

export interface SpokenAction {
  label: string
  run: () => unknown
}

/** For a row that is one stop of a screen reader: what can be done there besides opening it. */
export const spokenActions = (actions: SpokenAction[], open?: () => void): AccessibilityProps => ({
  // A row that is no `Pressable` itself has to be told how it opens.
  accessibilityActions: [...(open ? [{name: 'activate'}] : []), ...actions.map(({label}) => ({name: label, label}))],
  onAccessibilityAction: ({nativeEvent: {actionName}}) =>
    void (actionName === 'activate' ? open?.() : actions.find(({label}) => label === actionName)?.run()),
})
