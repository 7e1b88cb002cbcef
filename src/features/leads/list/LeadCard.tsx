import {memo} from 'react'
import {Pressable, StyleSheet} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import type {SpokenAction} from '@/design/lists/spokenActions'
import {useAsOfNow} from '@/design/pages/useAsOfNow'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {CardActionProps} from '@/entity/cardActions/useCardActionMenu'
import type {CustomerListScope} from '@/features/customers/customerService'
import {SelectableRow} from '@/features/leads/batch/SelectableRow'
import type {LeadRecord} from '@/features/leads/leadService'
import {openLead} from '@/features/leads/openLead'
import {LeadStatusTag} from '@/features/leads/status/LeadStatusTag'
import {leadCardData, leadCardFields, relativeDays} from './leadCardData'

/** Each stays the same while the list scrolls, grows or has another card ticked: only then is the card left alone. */
interface LeadCardProps {
  data: LeadRecord
  scope: CustomerListScope
  /** The chosen lines, see `useCardFields`. */
  fieldKeys: string[]
  actions: CardActionProps
  /** Given to the card that shows that it can be swiped. */
  onHintShown?: () => void
  selectionMode: boolean
  selected: boolean
  onToggleSelect: (id: string) => void
  duplicateCount: number
  onDuplicatePress: (id: string) => void
}

// Memo: each tick gives the list another `renderRow`, which it calls for all its rows.
export const LeadCard = memo(function LeadCard(props: LeadCardProps) {
  const {data: lead, scope, fieldKeys, actions, onHintShown, duplicateCount, onDuplicatePress} = props
  const {selectionMode, selected, onToggleSelect} = props
  const t = useT()
  const language = useLanguage()
  const daysInPool = useAsOfNow(() => (scope === 'publicSea' ? relativeDays(lead.releasedToPublicSeaAt) : null))
  const face = {
    data: leadCardData(lead, t, daysInPool),
    fields: leadCardFields(lead, fieldKeys, language),
    statusSlot: <LeadStatusTag status={lead.status} />,
    scoreLabel: t('leads.scoreSuffix'),
  }
  if (selectionMode) {
    const label = [face.data.name, lead.company].filter(Boolean).join(', ')
    return (
      <SelectableRow label={label} selected={selected} onToggle={() => onToggleSelect(lead.id)}>
        <EntityCardModern {...face} />
      </SelectableRow>
    )
  }
  const duplicates =
    duplicateCount > 0
      ? {label: t('leads.duplicate.badge', {count: duplicateCount}), run: () => onDuplicatePress(lead.id)}
      : undefined
  return (
    <EntityCardModern
      {...face}
      {...actions}
      onPress={id => openLead(id, scope)}
      triggerHint={onHintShown !== undefined}
      onHintShown={onHintShown}
      badgeSlot={duplicates && <DuplicateBadge {...duplicates} />}
      badgeAction={duplicates}
    />
  )
})

function DuplicateBadge({label, run}: SpokenAction) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      importantForAccessibility="no"
      hitSlop={8}
      onPress={run}
      style={({pressed}) => [styles.badge, pressed && styles.pressed]}
    >
      <DvStatusTag label={label} variant="warning" appearance="filled" />
    </Pressable>
  )
}

const styles = StyleSheet.create({badge: {alignSelf: 'flex-start'}, pressed: {opacity: 0.7}})
