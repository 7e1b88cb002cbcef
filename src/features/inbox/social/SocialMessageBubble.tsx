import {memo} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {NoteBox} from '@/features/inbox/bubble/NoteBox'
import type {BubbleProps} from '@/features/inbox/chat/ChatPage'
import type {SocialMessage} from '@/features/inbox/socialService'
import {MessageTranslationBlock} from '@/features/inbox/translation/MessageTranslationBlock'
import {isTextMessage} from './socialChannel'

/** One row of a social chat. It is drawn again only when one of its properties is another. */
export const SocialMessageBubble = memo(function SocialMessageBubble(props: BubbleProps<SocialMessage>) {
  const {item, onRetry, translation, translating, translateMaxLength, translatable, onTranslate} = props
  const t = useT()
  const runtimeText = useRuntimeText()
  const styles = useStyles()
  const {primary} = useColors()
  if (item.kind === 'note') return <NoteBox note={item} label={t('inbox.noteTab')} />
  const {id, body, msgType, direction} = item
  return (
    <View style={[styles.bubble, direction === 'outbound' ? styles.outbound : styles.inbound]}>
      {direction === 'outbound' && <Tint color={primary} />}
      <DvText>{body || isTextMessage(item) ? body : runtimeText(`inbox.preview.${msgType}`, t('inbox.preview.file'))}</DvText>
      {translatable && (
        <MessageTranslationBlock
          entry={translation}
          loading={translating}
          maxLength={translateMaxLength}
          onTranslate={() => onTranslate(id)}
        />
      )}
      <Foot message={item} onRetry={onRetry} />
    </View>
  )
})

function Foot({message, onRetry}: {message: SocialMessage; onRetry: (id: string) => void}) {
  const {id, direction, providerStatus, createdAt} = message
  const t = useT()
  const styles = useStyles()
  const time = useRelativeTime(createdAt)
  return (
    <View style={styles.foot}>
      <DvText size="2xs" color="secondary">
        {time}
      </DvText>
      {direction === 'outbound' && providerStatus === 'queued' && (
        <DvText size="2xs" color="secondary">
          {t('inbox.sending')}
        </DvText>
      )}
      {providerStatus === 'failed' && (
        <Pressable role="button" hitSlop={14} onPress={() => onRetry(id)}>
          <DvText variant="caption" weight="semibold" style={styles.failed}>
            {t('inbox.sendFailedRetry')}
          </DvText>
        </Pressable>
      )}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bubble: {
    maxWidth: '78%',
    gap: tokens.spacing.xs,
    marginVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    borderRadius: tokens.radius.xl,
  },
  inbound: {
    alignSelf: 'flex-start',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.divider,
    backgroundColor: colors.bgCard,
  },
  outbound: {alignSelf: 'flex-end', overflow: 'hidden'},
  foot: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 6},
  failed: {color: colors.dangerText},
}))
