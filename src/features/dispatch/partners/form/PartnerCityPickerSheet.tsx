import {useLanguage, useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {ConfirmPickSheet} from '@/design/picking/ConfirmPickSheet'
import {getProvinces} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import {useLoaded} from '@/entity/loading/useLoaded'

interface PartnerCityPickerSheetProps {
  visible: boolean
  country: string
  value: string[]
  onClose: () => void
  onChange: (codes: string[]) => void
}

/** The places that a partner serves: provinces of its country, although they are called cities. */
export function PartnerCityPickerSheet({country, onChange, ...sheet}: PartnerCityPickerSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const provinces = useLoaded(country, () => getProvinces(country), {enabled: sheet.visible && country !== ''})
  return (
    <ConfirmPickSheet
      {...sheet}
      many
      title={t('partners.fields.partnerCityIds')}
      items={provinces.data ?? []}
      source={provinces}
      instead={provinces.loading && <DvSpinner />}
      keyOf={({value}) => value}
      rowOf={({value, label}) => ({label: labelText(label, lang) || value})}
      onConfirm={onChange}
    />
  )
}
