import {memo} from 'react'
import {labelled} from '@/core/language/signs'
import {useRTL} from '@/core/language/useRTL'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {useColors} from '@/design/theme/useColors'
import {firstText} from '@/entity/attachments/attachmentItem'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import type {FollowupEntityType, OperationLogEvent} from '@/features/followups/followupService'
import {resolveOpportunityStageLabel} from '@/features/opportunities/stage/opportunityStage'
import {useOpportunityStageOptions} from '@/features/opportunities/stage/useOpportunityStageOptions'
import {changeLines} from './changeLines'
import {TimelineEntry, type RailPlace} from './TimelineEntry'

interface SystemEventCardProps extends RailPlace {
  event: OperationLogEvent
  entityType: FollowupEntityType
  entityFields: readonly FieldConfig[]
}

/** One entry of a record's log. */
export const SystemEventCard = memo(function SystemEventCard({event, entityType, entityFields, isFirst, isLast}: SystemEventCardProps) {
  const t = useT()
  const text = useRuntimeText()
  const lang = useLanguage()
  const {isRTL} = useRTL()
  const {textTertiary} = useColors()
  const {options: stages} = useOpportunityStageOptions(entityType === 'opportunities')
  const stageLabel = (stage: string) => resolveOpportunityStageLabel(stages, stage, lang, text)
  const before = (line: {label: string; old: string}) => labelled(lang, line.label, line.old)
  const action = firstText(event.action)
  const author = firstText(event.operatorName, event.operator?.name, t('operationLog.systemOperator'))
  return (
    <TimelineEntry isFirst={isFirst} isLast={isLast} dotColor={textTertiary} time={event.createdAt} author={author}>
      <DvText weight="semibold">{text(`operationLog.actions.${action}`, action)}</DvText>
      {changeLines(event, {entityType, entityFields, lang, t, stageLabel}).map((line, index) => (
        <DvText key={index} variant="caption" color="secondary">
          {isRTL ? `\u200F${before(line)} ← ${apart(line.new)}` : `${before(line)} → ${line.new}`}
        </DvText>
      ))}
    </TimelineEntry>
  )
})

/** Two Latin values would join into one run from left to right, and the arrow would point at the old one. */
const apart = (value: string) => `\u2068${value}\u2069`
