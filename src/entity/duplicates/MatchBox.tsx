import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface MatchBoxProps {
  action?: {label: string; loading: boolean; disabled: boolean; onPress: () => void}
  children: ReactNode
}

/** One possible duplicate in a sheet: what is known of it, and at its end what can be done with it. */
export function MatchBox({action, children}: MatchBoxProps) {
  const {borderColor} = useColors()
  return (
    <View style={[styles.box, {borderColor}]}>
      <View style={styles.texts}>{children}</View>
      {action && (
        <DvButton variant="outlined" size="sm" loading={action.loading} disabled={action.disabled} onPress={action.onPress}>
          {action.label}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    padding: tokens.spacing.md,
    borderWidth: 1,
    borderRadius: tokens.radius.md,
  },
  texts: {flex: 1, gap: tokens.spacing.xs},
})
