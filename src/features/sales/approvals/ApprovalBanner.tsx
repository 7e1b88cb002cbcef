import {View} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** A remark in the warning colours. */
export function ApprovalBanner({text, icon = 'information-circle-outline'}: {text: string; icon?: IconName}) {
  const styles = useStyles()
  const {warningText} = useColors()
  return (
    <View style={styles.banner}>
      <DvIcon name={icon} size={18} color={warningText} />
      <DvText variant="caption" style={styles.text}>
        {text}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  banner: {
    flexDirection: 'row',
    gap: tokens.spacing.sm,
    padding: tokens.spacing.md,
    borderRadius: tokens.radius.lg,
    backgroundColor: colors.warningBg,
  },
  text: {flex: 1, color: colors.warningText},
}))
