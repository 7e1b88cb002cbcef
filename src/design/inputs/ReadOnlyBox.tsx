import {View} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** A value among a form's fields that can't be changed there. */
export function ReadOnlyBox({text, icon}: {text: string; icon?: IconName}) {
  const {textSecondary} = useColors()
  const styles = useStyles()
  return (
    <View style={styles.box}>
      {icon && <DvIcon name={icon} size={18} color={textSecondary} />}
      <DvText size="sm" color="secondary" style={styles.text}>
        {text}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  box: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    borderRadius: tokens.radius.lg,
    backgroundColor: colors.bgHover,
  },
  text: {flex: 1},
}))
