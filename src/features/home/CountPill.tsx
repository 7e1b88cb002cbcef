import {View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

/** A quiet number beside a heading. */
export function CountPill({count}: {count: number | string}) {
  const styles = useStyles()
  return (
    <View style={styles.pill}>
      <DvText size="xs" weight="semibold" style={styles.count}>
        {count}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  pill: {
    minWidth: 22,
    alignItems: 'center',
    paddingHorizontal: 6,
    borderRadius: tokens.radius.pill,
    backgroundColor: colors.bgActive,
  },
  count: {lineHeight: 18, fontVariant: ['tabular-nums']},
}))
