import {useState} from 'react'
import {useLanguage, useT} from '@/core/language/useT'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {labelText} from '@/entity/fields/labelText'
import {SingleChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {FilterSheet} from '@/entity/filters/FilterSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {CustomerCountryPickerSheet} from '@/entity/pickers/CustomerCountryPickerSheet'
import {usePartnerEnums} from '@/features/dispatch/partners/usePartnerEnums'
import {getPartnerFilterOptions, type PartnershipListQuery} from '@/features/dispatch/partnershipService'

export interface PartnerFilterValue extends Omit<PartnershipListQuery, 'status' | 'keyword' | 'page' | 'pageSize'> {
  /** Only shown. */
  regionLabel?: string
}

/** The number on the filter's button; "paused" counts too. */
export const countActivePartnerFilters = ({regionLabel: _, ...filter}: PartnerFilterValue) =>
  Object.values(filter).filter(value => value !== undefined).length

const USED_VALUES = [
  {key: 'partnerCategory', list: 'partnerCategories', title: 'partners.fields.partnerCategories', label: 'partnerCategoryLabel'},
  {key: 'projectType', list: 'projectTypes', title: 'partners.fields.projectTypes', label: 'projectTypeLabel'},
  {key: 'companyScale', list: 'companyScales', title: 'partners.fields.companyScale', label: 'companyScaleLabel'},
] as const

interface PartnerFilterSheetProps {
  visible: boolean
  providerId: string
  value: PartnerFilterValue
  /** Gets the whole new filter; `onClose` follows. */
  onApply: (filter: PartnerFilterValue) => void
  onClose: () => void
}

export function PartnerFilterSheet({providerId, ...sheet}: PartnerFilterSheetProps) {
  const t = useT()
  const labels = usePartnerEnums()
  const used = useLoaded(providerId, () => getPartnerFilterOptions(providerId), {enabled: sheet.visible, keepData: true})
  const accepting = [
    {value: 'any', label: t('partners.allAcceptingNewLeads')},
    {value: 'true', label: t('partners.acceptingYes')},
    {value: 'false', label: t('partners.acceptingNo')},
  ]
  return (
    <FilterSheet {...sheet} maxHeight="90%" texts={{title: t('partners.filter.title'), apply: t('common.confirm')}}>
      {({draft, change}) => (
        <>
          <FilterSection title={t('partners.fields.acceptingNewLeads')}>
            <SingleChoiceChips
              options={accepting}
              value={String(draft.acceptingNewLeads ?? 'any')}
              onChange={(chosen = 'any') => change({acceptingNewLeads: chosen === 'any' ? undefined : chosen === 'true'})}
            />
          </FilterSection>
          <CountrySection {...draft} onChange={change} />
          {USED_VALUES.map(({key, list, title, label}) => {
            const options = (used.data?.[list] ?? []).filter(Boolean).map(value => ({value, label: labels[label](value)}))
            if (options.length === 0) return null
            return (
              <FilterSection key={key} title={t(title)}>
                <SingleChoiceChips options={options} value={draft[key]} onChange={value => change({[key]: value})} />
              </FilterSection>
            )
          })}
        </>
      )}
    </FilterSheet>
  )
}

function CountrySection({regionCode, regionLabel, onChange}: PartnerFilterValue & {onChange: (entries: PartnerFilterValue) => void}) {
  const t = useT()
  const language = useLanguage()
  const [picking, setPicking] = useState(false)
  const title = t('partners.fields.region')
  const clear = () => onChange({regionCode: undefined, regionLabel: undefined})
  return (
    <FilterSection title={title}>
      <TriggerRow
        label={title}
        text={regionLabel || regionCode}
        placeholder={t('partners.allRegions')}
        onPress={() => setPicking(true)}
        onClear={clear}
      />
      <CustomerCountryPickerSheet
        visible={picking}
        title={title}
        value={regionCode ? {country: regionCode, countryLabel: {}} : null}
        onClose={() => setPicking(false)}
        onChange={picked =>
          picked ? onChange({regionCode: picked.country, regionLabel: labelText(picked.countryLabel, language)}) : clear()
        }
      />
    </FilterSection>
  )
}
