import {Platform, Switch} from 'react-native'
import {useColors} from '@/design/theme/useColors'

interface DvSwitchProps {
  label: string
  value: boolean
  onChange: (on: boolean) => void
  disabled?: boolean
}

export function DvSwitch({label, value, onChange, disabled}: DvSwitchProps) {
  const {primary, primaryText, textTertiary} = useColors()
  return (
    <Switch
      accessibilityLabel={label}
      value={value}
      disabled={disabled}
      onValueChange={onChange}
      trackColor={{true: primary, false: textTertiary}}
      thumbColor={primaryText}
      // A browser's switch has a green of its own.
      {...(Platform.OS === 'web' && {activeThumbColor: primaryText})}
    />
  )
}
