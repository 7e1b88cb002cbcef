import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {ToggleRow} from '@/design/controls/ToggleRow'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {DaysFilterSection} from '@/entity/filters/DaysFilterSection'
import {SingleChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {FilterSheet} from '@/entity/filters/FilterSheet'
import {statusLabel} from '@/entity/status/statusTable'
import {EntityTagFilterSection} from '@/entity/tags/EntityTagFilterSection'
import type {CustomerListScope} from '@/features/customers/customerService'
import {LEAD_SOURCES, type LeadListFilter} from '@/features/leads/leadQuery'
import {isTerminalLeadStatus, LEAD_STATUS_TABLE} from '@/features/leads/status/leadStatus'
import {appliedLeadFilter} from './leadFilter'

const STAYS = [7, 30, 90] as const

interface LeadFilterSheetProps {
  visible: boolean
  scope: CustomerListScope
  value: LeadListFilter
  statusOptions: readonly FieldOption[]
  /** Gets the whole new filter; `onClose` follows. */
  onApply: (filter: LeadListFilter) => void
  onClose: () => void
}

export function LeadFilterSheet({visible, scope, value, statusOptions, onApply, onClose}: LeadFilterSheetProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const language = useLanguage()
  const isPool = scope === 'publicSea'
  const statuses = statusOptions
    .filter(option => !isTerminalLeadStatus(option.value))
    .map(option => ({value: option.value, label: statusLabel(LEAD_STATUS_TABLE, option, language, runtimeText)}))
  return (
    <FilterSheet
      visible={visible}
      value={value}
      maxHeight="90%"
      onApply={draft => onApply(appliedLeadFilter(draft, scope))}
      onClose={onClose}
    >
      {({draft, change}) => (
        <>
          {!isPool && statuses.length > 0 && (
            <FilterSection title={t('leads.filter.status')}>
              <SingleChoiceChips
                options={statuses}
                value={Array.isArray(draft.status) ? undefined : draft.status}
                onChange={status => change({status})}
              />
            </FilterSection>
          )}
          <FilterSection title={t('leads.filter.source')}>
            <SingleChoiceChips<string>
              options={LEAD_SOURCES.map(source => ({value: source, label: t(`leads.source.${source}`)}))}
              value={draft.source}
              onChange={source => change({source})}
            />
          </FilterSection>
          <EntityTagFilterSection entityType="leads" value={draft.tagIds ?? []} onChange={tagIds => change({tagIds})} />
          <DaysFilterSection
            title={t('leads.filter.createdAt')}
            keys={['_createdPreset', 'createdAtFrom', 'createdAtTo']}
            {...{draft, change}}
          />
          {isPool ? (
            <FilterSection title={t('leads.filter.stayDuration')}>
              <SingleChoiceChips<number>
                options={STAYS.map(days => ({value: days, label: t(`leads.filter.stay${days}`)}))}
                value={draft.stayDurationMinDays}
                onChange={stayDurationMinDays => change({stayDurationMinDays})}
              />
            </FilterSection>
          ) : (
            <ToggleRow
              label={t('leads.filter.includeTerminal')}
              hint={t(draft.includeTerminal ? 'leads.filter.includeTerminalOn' : 'leads.filter.includeTerminalOff')}
              value={draft.includeTerminal}
              onChange={includeTerminal => change({includeTerminal})}
            />
          )}
        </>
      )}
    </FilterSheet>
  )
}
