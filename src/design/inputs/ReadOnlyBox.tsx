import {View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

/** A value among a form's fields that can't be changed there. */
export function ReadOnlyBox({text}: {text: string}) {
  const styles = useStyles()
  return (
    <View style={styles.box}>
      <DvText size="sm" color="secondary">
        {text}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  box: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: tokens.spacing.base,
    borderRadius: tokens.radius.lg,
    backgroundColor: colors.bgHover,
  },
}))
