import {useLocalSearchParams} from 'expo-router'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {WaMessageBubble} from '@/features/inbox/bubble/WaMessageBubble'
import {ChatPage} from '@/features/inbox/chat/ChatPage'
import {useWaChat} from './useWaChat'
import {WA_CHAT_KIND} from './waChatKind'
import {WaComposer} from './WaComposer'

export function WaChatScreen() {
  const {id, name} = useLocalSearchParams<{id?: string; name?: string}>()
  // No row, draft, recording or open sheet may pass from one conversation to the next.
  return <OpenChat key={`${useIdentity()} ${id}`} id={id} name={name} />
}

function OpenChat({id, name}: {id?: string; name?: string}) {
  const chat = useWaChat(id)
  return (
    <ChatPage
      kind={WA_CHAT_KIND}
      chat={chat}
      title={name || chat.conv?.customerPhone || ''}
      cardPath={`/whatsapp/card/${encodeURIComponent(chat.id)}`}
      Bubble={WaMessageBubble}
      renderComposer={windowClosed => <WaComposer chat={chat} windowClosed={windowClosed} />}
    />
  )
}
