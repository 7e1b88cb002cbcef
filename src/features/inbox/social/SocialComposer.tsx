import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ChatComposer} from '@/features/inbox/chat/ChatComposer'
import {ComposerInput, ComposerRow, SendButton} from '@/features/inbox/chat/ComposerRow'
import {useReplyDraft} from '@/features/inbox/chat/useReplyDraft'
import {WaQuickReplySheet} from '@/features/inbox/chat/WaQuickReplySheet'
import {DraftTranslateBar} from '@/features/inbox/translation/DraftTranslateBar'
import {SOCIAL_CHAT_KIND} from './socialChatKind'
import type {SocialChat} from './useSocialChat'

const {texts} = SOCIAL_CHAT_KIND

/** Text and quick replies: the social platforms take nothing else from us. */
export function SocialComposer({chat, windowClosed}: {chat: SocialChat; windowClosed: boolean}) {
  const t = useT()
  const {textSecondary} = useColors()
  const {draft, caret, translation, send, append} = useReplyDraft('social', chat, texts)
  const [pickingReply, setPickingReply] = useState(false)
  return (
    <>
      <ChatComposer
        texts={texts}
        chat={chat}
        windowClosed={windowClosed}
        replyExtra={
          <DvIconButton
            icon="flash-outline"
            label={t('inbox.quickReplyTitle')}
            color={textSecondary}
            onPress={() => setPickingReply(true)}
          />
        }
      >
        <View style={styles.bar}>
          <DraftTranslateBar translation={translation} draft={draft} disabled={chat.sending} />
        </View>
        <ComposerRow>
          <ComposerInput
            placeholder={t('inbox.replyPlaceholder')}
            value={draft}
            onChangeText={translation.onChangeDraft}
            {...caret}
          />
          <SendButton label={t('inbox.send')} text={draft} busy={chat.sending} onPress={send} />
        </ComposerRow>
      </ChatComposer>
      <WaQuickReplySheet visible={pickingReply} onClose={() => setPickingReply(false)} onPick={append} />
    </>
  )
}

const styles = StyleSheet.create({bar: {paddingHorizontal: tokens.spacing.base}})
