import {useLocalSearchParams} from 'expo-router'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {ChatPage} from '@/features/inbox/chat/ChatPage'
import {PlatformIcon} from '@/features/inbox/PlatformIcon'
import {SOCIAL_CHAT_KIND} from './socialChatKind'
import {SocialComposer} from './SocialComposer'
import {SocialMessageBubble} from './SocialMessageBubble'
import {useSocialChat} from './useSocialChat'

export function SocialChatScreen() {
  const {id, name} = useLocalSearchParams<{id?: string; name?: string}>()
  return <OpenChat key={`${useIdentity()} ${id}`} id={id} name={name} />
}

function OpenChat({id, name}: {id?: string; name?: string}) {
  const chat = useSocialChat(id)
  const {platform, externalUserName} = chat.conv ?? {}
  return (
    <ChatPage
      kind={SOCIAL_CHAT_KIND}
      chat={chat}
      title={name || externalUserName || ''}
      icon={platform ? <PlatformIcon platform={platform} /> : null}
      cardPath={`/inbox/social/card/${encodeURIComponent(chat.id)}`}
      Bubble={SocialMessageBubble}
      renderComposer={windowClosed => <SocialComposer chat={chat} windowClosed={windowClosed} />}
    />
  )
}
