import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton, type DvButtonProps} from '@/design/controls/DvButton'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

interface ConfirmBarProps {
  disabled: boolean
  onDiscard: () => void
  /** The button's, where there is something to submit. */
  submit?: Pick<DvButtonProps, 'disabled' | 'loading' | 'onPress'>
  notice?: string | null
}

export function ConfirmBar({disabled, onDiscard, submit, notice = null}: ConfirmBarProps) {
  const t = useT()
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.bar, {paddingBottom: bottom + tokens.spacing.md}]}>
      <ErrorLine message={notice} />
      <View style={styles.buttons}>
        <DvButton variant="outlined" color="danger" evenWidth disabled={disabled} onPress={onDiscard} style={styles.discard}>
          {t('voice.confirm.discardAll')}
        </DvButton>
        {submit && (
          <DvButton {...submit} evenWidth>
            {t('voice.confirm.submit')}
          </DvButton>
        )}
      </View>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {
    gap: tokens.spacing.sm,
    paddingTop: tokens.spacing.md,
    paddingHorizontal: tokens.spacing.base,
    backgroundColor: colors.bgCard,
    ...tokens.shadow.up,
  },
  buttons: {flexDirection: 'row', gap: tokens.spacing.md},
  // Its label is the longer one.
  discard: {flex: 1.5},
}))
