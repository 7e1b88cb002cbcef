import {Pressable, ScrollView, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface CommentPublishConfirmSheetProps {
  visible: boolean
  replyToName: string
  replyToText: string
  text: string
  /** What was written, if `text` is its translation. */
  originalText: string
  dontAskAgain: boolean
  onToggleDontAskAgain: () => void
  saving: boolean
  error: string | null
  /** The thread was closed meanwhile. */
  disabled: boolean
  onClose: () => void
  onConfirm: () => void
}

export function CommentPublishConfirmSheet(props: CommentPublishConfirmSheetProps) {
  const {visible, replyToName, replyToText, text, originalText, dontAskAgain, saving, error, disabled, onClose} = props
  const t = useT()
  const styles = useStyles()
  const {primary, textTertiary} = useColors()
  return (
    <DvBottomSheet
      {...{visible, onClose, saving, error}}
      title={t('socialComments.composer.confirmTitle')}
      titleLines={2}
      maxHeight="80%"
      footer={
        <>
          <DvButton variant="outlined" evenWidth disabled={saving} onPress={onClose}>
            {t('socialComments.composer.confirmCancel')}
          </DvButton>
          <DvButton evenWidth loading={saving} disabled={saving || disabled} onPress={props.onConfirm}>
            {t('socialComments.composer.confirmOk')}
          </DvButton>
        </>
      }
    >
      <ScrollView contentContainerStyle={styles.body}>
        <DvText color="secondary">{t('socialComments.composer.confirmBody')}</DvText>
        <Quote
          caption={t('socialComments.composer.confirmReplyingTo')}
          text={t('socialComments.composer.quoteLine', {name: replyToName, text: replyToText})}
          lines={3}
        />
        {originalText !== '' && <Quote caption={t('socialComments.composer.confirmYourText')} text={originalText} />}
        <Quote
          caption={t(originalText ? 'socialComments.composer.confirmTranslated' : 'socialComments.composer.confirmContent')}
          text={text}
          goesOut
        />
        <Pressable
          role="checkbox"
          aria-checked={dontAskAgain}
          aria-label={t('socialComments.composer.dontAskAgain')}
          disabled={saving}
          onPress={props.onToggleDontAskAgain}
          style={styles.choice}
        >
          <DvIcon name={dontAskAgain ? 'checkbox' : 'square-outline'} size={22} color={dontAskAgain ? primary : textTertiary} />
          <DvText color="secondary">{t('socialComments.composer.dontAskAgain')}</DvText>
        </Pressable>
      </ScrollView>
    </DvBottomSheet>
  )
}

function Quote({caption, text, lines, goesOut}: {caption: string; text: string; lines?: number; goesOut?: boolean}) {
  const styles = useStyles()
  const {primary} = useColors()
  return (
    <View>
      <DvText variant="caption" color="tertiary">
        {caption}
      </DvText>
      <View style={[styles.box, goesOut && styles.goesOut]}>
        {goesOut && <Tint color={primary} />}
        <DvText color={goesOut ? 'primary' : 'secondary'} numberOfLines={lines}>
          {text}
        </DvText>
      </View>
    </View>
  )
}

const {spacing} = tokens

const useStyles = themedStyles(colors => ({
  body: {gap: spacing.md, paddingTop: spacing.md},
  box: {marginTop: spacing.xs, padding: spacing.sm, borderRadius: tokens.radius.md, backgroundColor: colors.bgPage},
  goesOut: {overflow: 'hidden', backgroundColor: colors.bgCard},
  choice: {flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: tokens.touchTarget.min},
}))
