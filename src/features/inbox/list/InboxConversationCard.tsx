import {memo} from 'react'
import {View} from 'react-native'
import {formatRelative} from '@/core/language/format'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {InboxConversation} from '../inboxService'
import {ownershipActions, type OwnershipAction} from '../ownership/ownershipActions'
import {PlatformIcon} from '../PlatformIcon'
import {conversationPreviewText} from './conversationPreviewText'

interface InboxConversationCardProps {
  conversation: InboxConversation
  currentUserId?: string
  isAdmin: boolean
  canUpdate: boolean
  showPlatform: boolean
  /** What the age of the last message is counted from. */
  now: number
  onPress: (conversation: InboxConversation) => void
  onAction: (key: OwnershipAction, conversation: InboxConversation) => void
}

const ACTION_ICONS: Record<OwnershipAction, string> = {claim: 'CircleCheck', transfer: 'Promotion', release: 'WaterDrop'}

export const InboxConversationCard = memo(function InboxConversationCard(props: InboxConversationCardProps) {
  const {conversation, currentUserId, isAdmin, canUpdate, showPlatform, now, onPress, onAction} = props
  const {id, displayName, customerPhone, customerId, leadId, ownerId, ownerName} = conversation
  const t = useT()
  const text = useRuntimeText()
  const language = useLanguage()
  const styles = useStyles()
  const owner = ownerId && `${t('inbox.owner')}: ${ownerId === currentUserId ? t('inbox.ownerMe') : ownerName || '-'}`
  const actions = canUpdate ? ownershipActions(conversation, {currentUserId, isAdmin}) : []
  return (
    <EntityCardModern
      data={{
        id,
        name: displayName || customerPhone || '',
        company: customerId || leadId ? null : t('inbox.unknownContact'),
        phone: customerPhone,
      }}
      badgeSlot={<LastLine preview={conversationPreviewText(text, conversation)} owner={owner} />}
      statusSlot={
        <View style={styles.status}>
          {showPlatform && <PlatformIcon platform={conversation.platform} />}
          {Number(conversation.unreadCount) > 0 && <View testID="unread" style={styles.unread} />}
          {conversation.status === 'closed' && (
            <DvText variant="caption" size="xs" color="secondary">
              {t('inbox.closedBadge')}
            </DvText>
          )}
          <DvText variant="caption" size="xs" color="tertiary">
            {formatRelative(conversation.lastMessageAt, language, now)}
          </DvText>
        </View>
      }
      onPress={() => onPress(conversation)}
      swipeActions={actions.map(key => ({key, icon: ACTION_ICONS[key]}))}
      swipeActionLabel={key => text(`inbox.${key}`)}
      onSwipeAction={({key}) => onAction(key, conversation)}
    />
  )
})

/** Two texts, not one: a long message would push the owner out, and one in another script would turn it round. */
function LastLine({preview, owner}: {preview: string; owner?: string | null}) {
  const styles = useStyles()
  if (!preview && !owner) return null
  return (
    <View style={styles.line}>
      {preview !== '' && (
        <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.preview}>
          {preview}
        </DvText>
      )}
      {Boolean(owner) && (
        <DvText variant="caption" color="tertiary" numberOfLines={1} style={preview !== '' && styles.owner}>
          {preview ? `·  ${owner}` : owner}
        </DvText>
      )}
    </View>
  )
}

const useStyles = themedStyles(({danger}) => ({
  status: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 6},
  line: {flexDirection: 'row', gap: 6},
  preview: {flexShrink: 1},
  owner: {flexShrink: 0, maxWidth: '55%'},
  unread: {width: 8, height: 8, borderRadius: 4, backgroundColor: danger},
}))
