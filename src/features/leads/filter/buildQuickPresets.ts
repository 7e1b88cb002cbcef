import type {RuntimeTranslate} from '@/core/language/i18n'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {countMeaningful} from '@/entity/filters/meaningfulEntries'
import {statusLabel} from '@/entity/status/statusTable'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {LeadListFilter} from '@/features/leads/leadQuery'
import {isTerminalLeadStatus, LEAD_STATUS_TABLE} from '@/features/leads/status/leadStatus'

/** An entry of the dropdown above the list, and the filter that it stands for. */
interface QuickPreset {
  key: string
  label: string
  build: () => LeadListFilter
  match: (filter: LeadListFilter) => boolean
}

const ENGLISH_FIRST = {...LEAD_STATUS_TABLE, otherLanguages: ['en', 'zh']}

const preset = (key: string, label: string, own: LeadListFilter): QuickPreset => ({
  key,
  label,
  build: () => own,
  match: filter =>
    countMeaningful(filter) === countMeaningful(own) &&
    filter.status === own.status &&
    filter.stayDurationMinDays === own.stayDurationMinDays,
})

export function buildQuickPresets(
  statusOptions: readonly FieldOption[],
  scope: CustomerListScope,
  t: RuntimeTranslate,
  lang: string,
): QuickPreset[] {
  const narrowing =
    scope === 'publicSea'
      ? [7, 30].map(days => preset(`stay${days}`, t(`leads.quickFilter.stay${days}`), {stayDurationMinDays: days}))
      : statusOptions
          .filter(({value}) => !isTerminalLeadStatus(value))
          .map(option => preset(option.value, statusLabel(ENGLISH_FIRST, option, lang, t), {status: option.value}))
  return [preset('all', t('leads.quickFilter.all'), {}), ...narrowing]
}
