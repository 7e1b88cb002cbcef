import {useState, type ComponentType, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Stack} from 'expo-router'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {reportFailure} from '@/core/feedback/reportFailure'
import {useToastStore} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {useToastsAtTop} from '@/design/layers/useToastsAtTop'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {useColors} from '@/design/theme/useColors'
import {asWarning} from '@/features/inbox/asWarning'
import {WaTransferSheet} from '@/features/inbox/ownership/WaTransferSheet'
import {useRowTranslations, type RowTranslation} from '@/features/inbox/translation/useRowTranslations'
import type {ChatConversation, ChatMessage} from './chatChannel'
import {ChatHeader} from './ChatHeader'
import {ChatList} from './ChatList'
import type {ChatTimelineItem} from './chatTimeline'
import {replyWindowCountdown, useNowTick} from './replyWindow'
import {ReplyWindowBanner} from './ReplyWindowBanner'
import {showChatActions, type ChatKind} from './showChatActions'
import type {Chat} from './useChat'

export interface BubbleProps<Message> extends RowTranslation {
  item: ChatTimelineItem<Message>
  onRetry: (messageId: string) => void
}

interface ChatPageProps<Message extends ChatMessage, Conversation extends ChatConversation> {
  kind: ChatKind
  chat: Chat<Message, Conversation>
  title: string
  icon?: ReactNode
  cardPath: string
  /** In a `memo`: a new message gives every row another index, for which the list draws it again. */
  Bubble: ComponentType<BubbleProps<Message>>
  /** Holds its draft itself, so that a typed letter draws nothing else. */
  renderComposer: (windowClosed: boolean) => ReactNode
}

const OWN_HEADER = {headerShown: false}

/** The screen of a direct conversation. Its owner gives it the conversation's id as its `key`. */
export function ChatPage<Message extends ChatMessage, Conversation extends ChatConversation>(
  props: ChatPageProps<Message, Conversation>,
) {
  const {kind, chat, title, icon, cardPath, Bubble, renderComposer} = props
  const {source, texts} = kind
  const {id, conv, messages, patchConv} = chat
  const t = useT()
  const {bgPage} = useColors()
  const {top} = useSafeAreaInsets()
  const [transferring, setTransferring] = useState(false)
  const {closed, banner} = replyWindowCountdown(conv?.windowBaseAt, useNowTick())
  useToastsAtTop()

  const {translationOf, ...autoTranslation} = useRowTranslations(source, messages)
  const onRetry = useRowHandler((messageId: string) => {
    // The failure's toast would stand over a message that has gone out.
    useToastStore.getState().hide()
    chat.retry(messageId).catch(error => reportFailure('inbox.retry', error, asWarning(t(texts.actionFailed))))
  })

  const renderRow = (item: ChatTimelineItem<Message>) => (
    <Bubble item={item} onRetry={onRetry} {...translationOf(item.kind === 'message' ? item : null)} />
  )

  return (
    <View style={[styles.page, {backgroundColor: bgPage, paddingTop: top}]}>
      <Stack.Screen options={OWN_HEADER} />
      <ChatHeader
        texts={texts}
        title={title}
        icon={icon}
        closed={conv?.status === 'closed'}
        {...autoTranslation}
        cardPath={cardPath}
        onMore={() => conv && showChatActions(kind, {id, conv, patchConv, onTransfer: () => setTransferring(true)})}
      />
      {banner && <ReplyWindowBanner banner={banner} texts={texts} />}
      <ChatList
        texts={texts}
        items={chat.timeline}
        renderRow={renderRow}
        loading={chat.loading}
        error={chat.error}
        onReload={chat.load}
        hasEarlier={chat.hasEarlier}
        loadingEarlier={chat.loadingEarlier}
        onEarlier={chat.loadEarlier}
        toNewest={chat.toNewest}
      />
      {renderComposer(closed)}
      <WaTransferSheet
        visible={transferring}
        conversationId={id}
        source={source}
        onClose={() => setTransferring(false)}
        onSuccess={ownerId => (ownerId ? patchConv({ownerId}) : void chat.load())}
      />
    </View>
  )
}

const styles = StyleSheet.create({page: {flex: 1}})
