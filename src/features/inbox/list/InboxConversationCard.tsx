import {memo} from 'react'
import {labelled} from '@/core/language/signs'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import type {InboxConversation} from '@/features/inbox/inboxService'
import {conversationPreviewText} from './conversationPreviewText'
import {InboxCard, type InboxRowProps} from './InboxCard'

type Props = InboxRowProps<InboxConversation> & {conversation: InboxConversation}

export const InboxConversationCard = memo(function InboxConversationCard({conversation, ...list}: Props) {
  const {id, displayName, customerPhone, customerId, leadId, ownerId, ownerName} = conversation
  const t = useT()
  const language = useLanguage()
  const text = useRuntimeText()
  return (
    <InboxCard
      {...list}
      row={conversation}
      data={{
        id,
        name: displayName || customerPhone || '',
        company: customerId || leadId ? null : t('inbox.unknownContact'),
        phone: customerPhone,
      }}
      preview={conversationPreviewText(text, conversation)}
      owner={ownerId && labelled(language, t('inbox.owner'), ownerId === list.currentUserId ? t('inbox.ownerMe') : ownerName || '-')}
      closedText={t('inbox.closedBadge')}
      time={conversation.lastMessageAt}
    />
  )
})
