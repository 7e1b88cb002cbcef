import {memo} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {formatDay} from '@/core/language/dateOnly'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {firstText} from '@/entity/attachments/attachmentItem'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import type {FollowupRecord} from '@/features/followups/followupService'
import {FollowupAttachments} from './FollowupAttachments'
import {FollowupContent} from './FollowupContent'
import {
  authorOf,
  getFollowupAttachments,
  getFollowupMemberNames,
  isPartnerMirror,
  METHOD_TAG_VARIANT,
  RESULT_TAG_VARIANT,
  sourceTagOf,
} from './followupFacts'
import {TimelineEntry, type RailPlace, type TimelineTag} from './TimelineEntry'
import type {FollowupTranslationEntry} from './useFollowupTranslation'

interface ActionProps {
  record: FollowupRecord
  onEdit: (record: FollowupRecord) => void
  onDelete: (record: FollowupRecord) => void
}

interface FollowupCardProps extends RailPlace, ActionProps {
  /** Those of the follow-up form. */
  fields: readonly FieldConfig[]
  translation?: FollowupTranslationEntry
  onRetryTranslation: (record: FollowupRecord) => void
  onPreview: (uri: string) => void
}

export const FollowupCard = memo(function FollowupCard(props: FollowupCardProps) {
  const {record, fields, translation, isFirst, isLast, onRetryTranslation, onPreview, onEdit, onDelete} = props
  const t = useT()
  const lang = useLanguage()
  const colors = useColors()
  const content = firstText(record.content)
  const next = formatDay(record.nextFollowAt, lang)
  const files = getFollowupAttachments(record)
  const source = sourceTagOf(record)
  const tone = METHOD_TAG_VARIANT.get(record.method) ?? 'neutral'
  const tags: TimelineTag[] = [
    {label: optionLabel(fields, 'method', record.method, lang), variant: tone},
    {label: optionLabel(fields, 'result', record.result, lang), variant: RESULT_TAG_VARIANT.get(record.result) ?? 'info'},
    ...(source ? [{label: t(source.key), variant: source.variant}] : []),
  ]
  const memberLines = fields
    .filter(field => field.type === 'member')
    .map(({key, label}) => ({key, label, names: getFollowupMemberNames(record, key).join(t('common.listSeparator'))}))
    .filter(line => line.names)

  return (
    <TimelineEntry
      isFirst={isFirst}
      isLast={isLast}
      dotColor={colors[tone === 'neutral' ? 'primary' : tone]}
      time={record.createdAt}
      author={authorOf(record)}
      tags={tags.filter(tag => tag.label)}
    >
      {content !== '' && <FollowupContent content={content} entry={translation} onRetry={() => onRetryTranslation(record)} />}
      {memberLines.map(({key, label, names}) => (
        <DvText key={key} variant="caption" color="secondary">
          <DvText variant="caption" color="tertiary">
            {labelText(label, lang)}
          </DvText>
          {`  ${names}`}
        </DvText>
      ))}
      {files.length > 0 && <FollowupAttachments files={files} onPreview={onPreview} />}
      {next !== '' && (
        <View style={styles.next}>
          <DvIcon name="calendar-outline" size={14} color={colors.warningText} />
          <DvText variant="caption" style={[styles.shrinking, {color: colors.warningText}]}>
            {labelled(lang, t('followupTimeline.nextFollowAt'), next)}
          </DvText>
        </View>
      )}
      <Actions record={record} onEdit={onEdit} onDelete={onDelete} />
    </TimelineEntry>
  )
})

function optionLabel(fields: readonly FieldConfig[], key: string, value: unknown, lang: string) {
  const option = fields.find(field => field.key === key)?.options?.find(item => item.value === value)
  return firstText(labelText(option?.label, lang), value)
}

function Actions({record, onEdit, onDelete}: ActionProps) {
  const t = useT()
  if (isPartnerMirror(record)) {
    return (
      <DvText variant="caption" color="tertiary" style={styles.hint}>
        {t('followupTimeline.partnerReadonly')}
      </DvText>
    )
  }
  const {canEdit, canDelete} = record._access ?? {}
  if (!canEdit && !canDelete) return null
  return (
    <View style={styles.actions}>
      {canEdit && <Action label={t('followupTimeline.edit')} color="brand" onPress={() => onEdit(record)} />}
      {canDelete && <Action label={t('followupTimeline.delete')} color="danger" onPress={() => onDelete(record)} />}
    </View>
  )
}

/** Far lighter than the kit's button, of which a long history would hold two hundred. */
const Action = ({label, color, onPress}: {label: string; color: 'brand' | 'danger'; onPress: () => void}) => (
  <Pressable role="button" onPress={onPress} style={({pressed}) => [styles.action, pressed && styles.pressed]}>
    <DvText variant="caption" weight="medium" color={color}>
      {label}
    </DvText>
  </Pressable>
)

const {spacing} = tokens

const styles = StyleSheet.create({
  next: {flexDirection: 'row', alignItems: 'center', gap: spacing.xs},
  shrinking: {flexShrink: 1},
  hint: {fontStyle: 'italic'},
  // The buttons reach into the card's padding.
  actions: {flexDirection: 'row', justifyContent: 'flex-end', marginTop: -spacing.sm, marginBottom: -spacing.md, marginEnd: -spacing.md},
  action: {justifyContent: 'center', minHeight: tokens.touchTarget.min, paddingHorizontal: spacing.md},
  pressed: {opacity: 0.6},
})
