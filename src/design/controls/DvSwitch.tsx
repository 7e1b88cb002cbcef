import {Platform, Switch} from 'react-native'
import {useColors} from '@/design/theme/useColors'

export function DvSwitch({label, value, onChange}: {label: string; value: boolean; onChange: (on: boolean) => void}) {
  const {primary, primaryText, textTertiary} = useColors()
  return (
    <Switch
      aria-label={label}
      value={value}
      onValueChange={onChange}
      trackColor={{true: primary, false: textTertiary}}
      thumbColor={primaryText}
      // A browser's switch has a green of its own.
      {...(Platform.OS === 'web' && {activeThumbColor: primaryText})}
    />
  )
}
