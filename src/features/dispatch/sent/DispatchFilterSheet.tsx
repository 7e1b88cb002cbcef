import {useLanguage, useT} from '@/core/language/useT'
import {DateRangeFilter} from '@/design/dates/DateRangeFilter'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {FilterSection} from '@/entity/filters/FilterSection'
import {FilterSheet, type FilterDraft} from '@/entity/filters/FilterSheet'
import {CustomerOptionSheet} from '@/entity/pickers/CustomerOptionSheet'
import {CustomerRegionPickerSheet} from '@/entity/pickers/CustomerRegionPickerSheet'
import {partnershipDisplayName} from '@/features/dispatch/partnershipService'
import {useActivePartnerships} from '@/features/dispatch/useActivePartnerships'
import {regionCodeOf, regionLabelOf, type DispatchFilterValue} from './dispatchQuery'

interface DispatchFilterSheetProps {
  visible: boolean
  providerId: string
  value: DispatchFilterValue
  onClose: () => void
  onApply: (value: DispatchFilterValue) => void
}

export function DispatchFilterSheet({providerId, ...sheet}: DispatchFilterSheetProps) {
  const active = useActivePartnerships(providerId, sheet.visible)
  return (
    <FilterSheet {...sheet} maxHeight="70%">
      {draft => <Sections {...draft} {...active} />}
    </FilterSheet>
  )
}

function Sections({draft, change, partners, source}: FilterDraft<DispatchFilterValue> & ReturnType<typeof useActivePartnerships>) {
  const {region, partnershipId, startDate, endDate, _datePreset: preset} = draft
  const t = useT()
  const language = useLanguage()
  const {open, propsOf} = useOpenSheet<'region' | 'partner'>()
  const partner = partners.find(({id}) => id === partnershipId)
  return (
    <>
      <FilterSection title={t('dispatches.filter.region')}>
        <TriggerRow
          icon="chevron-forward"
          text={regionLabelOf(region, language) || null}
          placeholder={t('dispatches.filter.regionPlaceholder')}
          onPress={() => open('region')}
        />
      </FilterSection>
      <FilterSection title={t('dispatches.filter.partner')}>
        <TriggerRow
          icon="chevron-forward"
          text={partner && partnershipDisplayName(partner)}
          placeholder={t('dispatches.filter.partnerPlaceholder')}
          onPress={() => open('partner')}
        />
      </FilterSection>
      <FilterSection title={t('dispatches.filter.dateRange')}>
        <DateRangeFilter
          value={preset ? {preset, range: startDate && endDate ? {min: startDate, max: endDate} : undefined} : null}
          onChange={days => change({startDate: days?.range.min, endDate: days?.range.max, _datePreset: days?.preset})}
        />
      </FilterSection>
      <CustomerRegionPickerSheet
        {...propsOf('region')}
        value={region ?? null}
        onChange={picked => change({region: picked, regionCode: regionCodeOf(picked)})}
      />
      <CustomerOptionSheet
        {...propsOf('partner')}
        title={t('dispatches.filter.partner')}
        options={partners.map(each => ({value: each.id, label: {en: partnershipDisplayName(each)}}))}
        source={source}
        value={partnershipId}
        onChange={(id: string | null) => change({partnershipId: id ?? undefined})}
      />
    </>
  )
}
