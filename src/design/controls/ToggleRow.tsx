import {Pressable, StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {DvSwitch} from './DvSwitch'

interface ToggleRowProps {
  label: string
  hint?: string
  value?: boolean
  onChange: (on: boolean) => void
  disabled?: boolean
}

/** A switch with what it means, under a line; a tap on the words turns it too. */
export function ToggleRow({label, hint, value = false, onChange, disabled}: ToggleRowProps) {
  const {borderColor} = useColors()
  return (
    <View style={[styles.row, {borderTopColor: borderColor}]}>
      <Pressable onPress={() => onChange(!value)} disabled={disabled} accessible={false} tabIndex={-1} style={styles.words}>
        <DvText variant="caption" weight="semibold">
          {label}
        </DvText>
        {Boolean(hint) && (
          <DvText variant="caption" color="secondary">
            {hint}
          </DvText>
        )}
      </Pressable>
      <DvSwitch label={label} value={value} onChange={onChange} disabled={disabled} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    paddingTop: tokens.spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: {flex: 1},
})
