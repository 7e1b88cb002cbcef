import type {LocalizedLabel} from '@/core/language/label'
import {useLanguage, useT} from '@/core/language/useT'
import {containsTyped} from '@/design/picking/containsTyped'
import {PickSheet} from '@/design/picking/PickSheet'
import {getCountries, type RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import {useLoaded} from '@/entity/loading/useLoaded'

export interface CountryValue {
  country: string
  countryLabel: LocalizedLabel
}

interface CustomerCountryPickerSheetProps {
  visible: boolean
  title: string
  value: CountryValue | null
  onClose: () => void
  onChange: (value: CountryValue | null) => void
}

/** A country is found by its code, and by its name in any language. */
const matches = ({value, label}: RegionOption, typed: string) => containsTyped([value, ...Object.values(label ?? {})], typed)

export function CustomerCountryPickerSheet({value, onChange, ...sheet}: CustomerCountryPickerSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const countries = useLoaded(lang, () => getCountries('', lang), {enabled: sheet.visible, keepData: true})
  return (
    <PickSheet
      {...sheet}
      long
      items={countries.data ?? []}
      loading={countries.loading}
      source={countries}
      keyOf={country => country.value}
      rowOf={country => ({label: labelText(country.label, lang)})}
      search={{placeholder: t('common.searchPlaceholder'), matches}}
      current={value?.country ?? null}
      onPick={country => onChange({country: country.value, countryLabel: country.label})}
      onClear={() => onChange(null)}
    />
  )
}
