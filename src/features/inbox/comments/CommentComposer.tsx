import {ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvInput} from '@/design/inputs/DvInput'
import {useKeyboardHeight} from '@/design/layers/useKeyboardHeight'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {GROWING} from '@/features/inbox/chat/ComposerRow'
import {DraftTranslateBar} from '@/features/inbox/translation/DraftTranslateBar'
import {CommentPublishConfirmSheet} from './CommentPublishConfirmSheet'
import {usePublicReply, type PublicReplyOptions} from './usePublicReply'

/** The foot of a thread. It holds its draft itself, so that a typed letter draws nothing else. */
export function CommentComposer({authorName, ...options}: PublicReplyOptions & {authorName: string}) {
  const {open, target} = options
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {warningText} = useColors()
  const keyboard = useKeyboardHeight()
  const {bottom} = useSafeAreaInsets()
  const {draft, caret, translation, start, canPublish, confirmation} = usePublicReply(options)
  const closed = open.thread?.status === 'closed'
  const replyingTo = target
    ? t('socialComments.composer.replyingTo', {
        name: authorName,
        time: formatDateTime(target.commentedAt, language),
        text: target.body ?? '',
      })
    : t('socialComments.composer.pickTargetFirst')

  return (
    <View style={[styles.composer, {paddingBottom: (keyboard || bottom) + tokens.spacing.sm}]}>
      {/* Where the keyboard leaves little room these lines give way, never the input or its button. */}
      <ScrollView style={styles.lines} keyboardShouldPersistTaps="handled">
        <View style={styles.warning}>
          <DvIcon name="megaphone-outline" size={14} color={warningText} />
          <DvText variant="caption" size="xs" style={styles.warningText}>
            {t('socialComments.composer.publicWarning')}
          </DvText>
        </View>
        <DvText variant="caption" color="secondary" numberOfLines={closed ? undefined : 2}>
          {closed ? t('socialComments.detail.closedHint') : replyingTo}
        </DvText>
        {!closed && <DraftTranslateBar translation={translation} draft={draft} disabled={open.publishing} />}
      </ScrollView>
      {!closed && (
        <>
          <DvInput
            multiline
            placeholder={t('socialComments.composer.placeholder')}
            value={draft}
            onChangeText={translation.onChangeDraft}
            {...caret}
            contentStyle={[styles.input, GROWING]}
          />
          <DvButton fullWidth disabled={!canPublish} loading={open.publishing} onPress={() => start()} style={styles.publish}>
            {t('socialComments.composer.publish')}
          </DvButton>
        </>
      )}
      <CommentPublishConfirmSheet {...confirmation} replyToName={authorName} />
    </View>
  )
}

const {spacing} = tokens

const useStyles = themedStyles(colors => ({
  composer: {
    flexShrink: 1,
    paddingTop: spacing.sm,
    paddingHorizontal: spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.warning,
    backgroundColor: colors.warningBg,
  },
  lines: {flexGrow: 0},
  warning: {flexDirection: 'row', alignItems: 'center', gap: spacing.xs, marginBottom: spacing.xs},
  warningText: {flex: 1, color: colors.warningText},
  input: {maxHeight: 96},
  publish: {marginTop: spacing.sm},
}))
