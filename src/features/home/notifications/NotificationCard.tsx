import {memo} from 'react'
import {View} from 'react-native'
import {asSentenceOf} from '@/core/language/asSentenceOf'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {notificationIcon} from './notificationIcon'
import type {NotificationRecord} from './notificationService'
import {urgencyOf} from './notificationTypes'

interface NotificationCardProps {
  notification: NotificationRecord
  onPress: (notification: NotificationRecord) => void
}

export const NotificationCard = memo(function NotificationCard({notification, onPress}: NotificationCardProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const lang = useLanguage()
  const colors = useColors()
  const styles = useStyles()
  const {type, isRead} = notification
  const age = useRelativeTime(notification.createdAt)
  const urgency = urgencyOf(notification)
  const title =
    getLabel(notification.title, lang) || runtimeText(`notifications.types.${type}`, t('notifications.fallbackTitle'))
  const content = getLabel(notification.content, lang)
  return (
    <DvCard padding="md" shadow={isRead ? 'xs' : 'sm'} style={styles.card} onPress={() => onPress(notification)}>
      <View style={[styles.tile, !isRead && styles[urgency]]}>
        <DvIcon name={notificationIcon(type)} size={20} color={isRead ? colors.textTertiary : colors.primaryText} />
      </View>
      <View style={styles.texts}>
        <View style={styles.titleLine}>
          <DvText weight={isRead ? 'regular' : 'semibold'} color={isRead ? 'secondary' : 'title'} numberOfLines={1} style={styles.title}>
            {asSentenceOf(lang, title)}
          </DvText>
          <DvText variant="caption" size="xs" color="tertiary">
            {age}
          </DvText>
        </View>
        {content !== '' && (
          <DvText variant="caption" color={isRead ? 'tertiary' : 'secondary'} numberOfLines={2}>
            {asSentenceOf(lang, content)}
          </DvText>
        )}
        {!isRead && urgency === 'key' && (
          <DvText variant="caption" size="2xs" weight="semibold" color="danger" style={styles.badge}>
            {t('notifications.urgencyKey')}
          </DvText>
        )}
      </View>
      {!isRead && <View role="img" aria-label={t('common.unread')} style={[styles.dot, styles[urgency]]} />}
    </DvCard>
  )
})

const {spacing, radius} = tokens

const useStyles = themedStyles(colors => ({
  card: {flexDirection: 'row', gap: spacing.md},
  tile: {width: 40, height: 40, borderRadius: radius.xl, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.bgHover},
  texts: {flex: 1, gap: 2},
  titleLine: {flexDirection: 'row', alignItems: 'center', gap: spacing.sm},
  title: {flex: 1},
  badge: {alignSelf: 'flex-start', marginTop: 2, paddingHorizontal: 6, borderRadius: radius.sm, backgroundColor: colors.dangerBg},
  dot: {position: 'absolute', top: 6, end: 6, width: 7, height: 7, borderRadius: radius.pill},
  key: {backgroundColor: colors.danger},
  action: {backgroundColor: colors.primary},
  info: {backgroundColor: colors.textTertiary},
}))
