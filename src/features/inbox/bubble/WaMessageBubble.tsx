import {memo} from 'react'
import {View} from 'react-native'
import {useT} from '@/core/language/useT'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {MessageTranslationEntry} from '@/features/inbox/translation/createMessageTranslator'
import {MessageTranslationBlock} from '@/features/inbox/translation/MessageTranslationBlock'
import type {WaMessage, WaNote} from '@/features/inbox/whatsappService'
import {NoteBox} from './NoteBox'
import {WaMessageContent} from './WaMessageContent'
import {WaMessageMeta} from './WaMessageMeta'

export type WaTimelineItem = (WaMessage & {kind: 'message'}) | (WaNote & {kind: 'note'})

interface WaMessageBubbleProps {
  item: WaTimelineItem
  onRetry?: (id: string) => void
  translation?: MessageTranslationEntry
  translating?: boolean
  translateMaxLength?: number
  translatable?: boolean
  onTranslate?: (id: string) => void
}

/** One row of a WhatsApp chat. It is drawn again only when one of its properties is another. */
export const WaMessageBubble = memo(function WaMessageBubble(props: WaMessageBubbleProps) {
  const {item, onRetry, translation, translating = false, translateMaxLength = 0, translatable, onTranslate} = props
  const t = useT()
  const styles = useStyles()
  if (item.kind === 'note') return <NoteBox note={item} label={t('waInbox.noteTab')} />
  return (
    <View style={[styles.bubble, item.direction === 'outbound' ? styles.outbound : styles.inbound]}>
      <WaMessageContent message={item} />
      {translatable && onTranslate && (
        <MessageTranslationBlock
          entry={translation}
          loading={translating}
          maxLength={translateMaxLength}
          onTranslate={() => onTranslate(item.id)}
        />
      )}
      <WaMessageMeta message={item} onRetry={onRetry} />
    </View>
  )
})

const useStyles = themedStyles(colors => ({
  bubble: {
    maxWidth: '85%',
    gap: tokens.spacing.xs,
    marginVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    borderRadius: tokens.radius.xl,
  },
  inbound: {alignSelf: 'flex-start', borderBottomStartRadius: tokens.radius.sm, backgroundColor: colors.infoBg},
  outbound: {alignSelf: 'flex-end', borderBottomEndRadius: tokens.radius.sm, backgroundColor: colors.primary},
}))
