import {View} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** Whom a sheet sends to the partners below. */
export function DispatchedCustomer({name}: {name: string}) {
  const styles = useStyles()
  const {textSecondary} = useColors()
  return (
    <View accessible style={styles.customer}>
      <DvIcon name="person-circle-outline" size={20} color={textSecondary} />
      <DvText weight="medium" numberOfLines={1} style={styles.name}>
        {name}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  customer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    marginTop: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.card,
    backgroundColor: colors.bgHover,
  },
  name: {flexShrink: 1},
}))
