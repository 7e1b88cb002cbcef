import type {ReactNode} from 'react'
import {View} from 'react-native'
import {formatRelative} from '@/core/language/format'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {EntityCardData} from '@/entity/card/entityCardData'
import type {CardFieldRow} from '@/entity/cardFields/cardFields'
import type {InboxConversation} from '@/features/inbox/inboxService'
import {ownershipActions, type OwnershipAction} from '@/features/inbox/ownership/ownershipActions'
import {PlatformIcon} from '@/features/inbox/PlatformIcon'

/** What a list tells each of its rows. */
export interface InboxRowProps<Row> {
  currentUserId?: string
  isAdmin: boolean
  canUpdate: boolean
  showPlatform: boolean
  /** What the age of the last message is counted from. */
  now: number
  onPress: (row: Row) => void
  onAction: (key: OwnershipAction, row: Row) => void
}

interface InboxCardProps<Row> extends InboxRowProps<Row> {
  row: Row
  data: EntityCardData
  fields?: CardFieldRow[]
  preview: string
  owner?: string | null
  /** Stands after the dot of what is unread. */
  mark?: ReactNode
  closedText: string
  time?: string | null
}

type Listed = Pick<InboxConversation, 'platform' | 'unreadCount' | 'status' | 'ownerId' | 'isPersonal'>

const ACTION_ICONS: Record<OwnershipAction, string> = {claim: 'CircleCheck', transfer: 'Promotion', release: 'WaterDrop'}

/** What the rows of conversations and of comment threads have alike. */
export function InboxCard<Row extends Listed>(props: InboxCardProps<Row>) {
  const {row, currentUserId, isAdmin, canUpdate, showPlatform, now, onPress, onAction} = props
  const t = useT()
  const text = useRuntimeText()
  const language = useLanguage()
  const styles = useStyles()
  const actions = canUpdate ? ownershipActions(row, {currentUserId, isAdmin}) : []
  return (
    <EntityCardModern
      data={props.data}
      fields={props.fields}
      badgeSlot={<LastLine preview={props.preview} owner={props.owner} />}
      statusSlot={
        <View style={styles.status}>
          {showPlatform && <PlatformIcon platform={row.platform} />}
          {Number(row.unreadCount) > 0 && <View role="img" aria-label={t('common.unread')} style={styles.unread} />}
          {props.mark}
          {row.status === 'closed' && (
            <DvText variant="caption" size="xs" color="secondary">
              {props.closedText}
            </DvText>
          )}
          <DvText variant="caption" size="xs" color="tertiary">
            {formatRelative(props.time, language, now)}
          </DvText>
        </View>
      }
      onPress={() => onPress(row)}
      swipeActions={actions.map(key => ({key, icon: ACTION_ICONS[key]}))}
      swipeActionLabel={key => text(`inbox.${key}`)}
      onSwipeAction={({key}) => onAction(key, row)}
    />
  )
}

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
          {owner}
        </DvText>
      )}
    </View>
  )
}

const useStyles = themedStyles(({danger}) => ({
  status: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 6},
  line: {flexDirection: 'row', gap: tokens.spacing.md},
  preview: {flexShrink: 1},
  owner: {flexShrink: 0, maxWidth: '55%'},
  unread: {width: 8, height: 8, borderRadius: 4, backgroundColor: danger},
}))
