import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {useKeyboardHeight} from '@/design/layers/useKeyboardHeight'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {MatchRow} from './readMatches'

interface LinkBarProps {
  chosen: MatchRow | null
  working: boolean
  onLink: (record: MatchRow) => void
}

const {md} = tokens.spacing

/** Stays in sight below any number of results, and above the keyboard. */
export function LinkBar({chosen, working, onLink}: LinkBarProps) {
  const t = useT()
  const styles = useStyles()
  const keyboard = useKeyboardHeight()
  const {bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.bar, {paddingBottom: (keyboard || bottom) + md}]}>
      <DvButton variant="outlined" disabled={!chosen} loading={working} onPress={() => chosen && onLink(chosen)}>
        {t('inbox.confirmLink')}
      </DvButton>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {padding: md, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.divider, backgroundColor: colors.bgCard},
}))
