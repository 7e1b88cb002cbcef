import {useState} from 'react'
import {View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {GroupHeading} from '@/entity/list/GroupHeading'
import {PagedList} from '@/entity/list/PagedList'
import {usePinnedHeading} from '@/entity/list/usePinnedHeading'
import {NotificationCard} from './NotificationCard'
import type {NotificationRecord} from './notificationService'
import {NotificationSkeleton} from './NotificationSkeleton'
import type {NotificationListRow} from './timeGroups'
import type {useListJumps} from './useListJumps'
import type {Notifications} from './useNotifications'

const BACK_TO_TOP_OFFSET = 400

interface NotificationListProps {
  notifications: Notifications
  jumps: ReturnType<typeof useListJumps>
  /** Must stay the same, or every card is drawn again. */
  onOpen: (notification: NotificationRecord) => void
}

export function NotificationList({notifications, jumps, onOpen}: NotificationListProps) {
  const t = useT()
  const styles = useStyles()
  const {flatRows, stickyIndices} = notifications
  const [isFarDown, setFarDown] = useState(false)
  const {pinned, listProps: pinning} = usePinnedHeading(stickyIndices)
  const pinnedRow = pinned === null ? undefined : flatRows[pinned]
  const renderRow = (row: NotificationListRow) =>
    row.kind === 'header' ? (
      <GroupHeading caption={t(`notifications.timeGroup.${row.group}`)} />
    ) : (
      <NotificationCard notification={row.data} onPress={onOpen} />
    )
  return (
    <View style={styles.body}>
      <PagedList
        list={{...notifications, items: flatRows}}
        renderRow={renderRow}
        rowStyle={styles.row}
        skeleton={<NotificationSkeleton />}
        emptyIcon="mail-open-outline"
        texts={{failed: t('notifications.loadFailed'), retry: t('common.retry'), emptyTitle: t('notifications.emptyAll')}}
        listProps={{
          ...jumps.listProps,
          ...pinning,
          onEndReachedThreshold: 0.4,
          onScroll: event => setFarDown(event.nativeEvent.contentOffset.y > BACK_TO_TOP_OFFSET),
          contentContainerStyle: styles.content,
        }}
      />
      {pinnedRow?.kind === 'header' && (
        <View aria-hidden style={[styles.row, styles.pinned]}>
          {renderRow(pinnedRow)}
        </View>
      )}
      {isFarDown && flatRows.length > 0 && (
        <DvIconButton icon="arrow-up" label={t('notifications.backToTop')} onPress={jumps.toTop} style={styles.toTop} />
      )}
    </View>
  )
}

const {spacing} = tokens

const useStyles = themedStyles(colors => ({
  body: {flex: 1},
  // The last card can be scrolled clear of the button.
  content: {paddingTop: 0, paddingBottom: tokens.layout.bottomTabInset},
  row: {paddingVertical: spacing.xs},
  pinned: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    paddingHorizontal: spacing.base,
    backgroundColor: colors.bgPage,
  },
  toTop: {
    position: 'absolute',
    bottom: spacing.base,
    end: spacing.base,
    borderWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.bgCard,
    ...tokens.shadow.md,
  },
}))
