import {View} from 'react-native'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {TimelineRail} from '@/design/content/TimelineRail'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {AttachmentList} from '@/entity/attachments/AttachmentList'
import {toUploadedFiles, type ApprovalTimelineEntry} from './approvalRequest'

/** What was done with a request, in the server's order. */
export function ApprovalTimeline({items}: {items?: ApprovalTimelineEntry[] | null}) {
  if (!items?.length) return null
  return (
    <View role="list">
      {items.map((entry, index) => (
        <Entry key={entry.id ?? index} entry={entry} isLast={index === items.length - 1} />
      ))}
    </View>
  )
}

const DOTS: Record<string, 'success' | 'danger' | undefined> = {approve: 'success', reject: 'danger', invalidated: 'danger'}

function Entry({entry, isLast}: {entry: ApprovalTimelineEntry; isLast: boolean}) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const language = useLanguage()
  const colors = useColors()
  const styles = useStyles()
  const action = entry.action ?? ''
  const files = toUploadedFiles(entry.attachments)
  return (
    <TimelineRail dotColor={colors[DOTS[action] ?? 'textTertiary']} isLast={isLast}>
      <View style={styles.head}>
        <DvText variant="caption" weight="medium" color="title" numberOfLines={1} style={styles.words}>
          {entry.operatorName || t('approvals.unknownUser')}
        </DvText>
        <DvText variant="caption" color="secondary" style={styles.words}>
          {action && runtimeText(`approvals.actionLog.${action}`, action)}
        </DvText>
        <DvText variant="caption" size="xs" color="tertiary" style={styles.time}>
          {formatDateTime(entry.createdAt, language)}
        </DvText>
      </View>
      {Boolean(entry.comment) && (
        <View style={styles.comment}>
          <DvText variant="caption">{entry.comment}</DvText>
        </View>
      )}
      {files.length > 0 && <AttachmentList files={files} />}
    </TimelineRail>
  )
}

const useStyles = themedStyles(colors => ({
  head: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: tokens.spacing.xs},
  words: {flexShrink: 1},
  time: {marginStart: 'auto'},
  comment: {padding: tokens.spacing.sm, borderRadius: tokens.radius.lg, backgroundColor: colors.bgHover},
}))
