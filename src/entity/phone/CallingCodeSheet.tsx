import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {containsTyped} from '@/design/picking/containsTyped'
import {PickSheet} from '@/design/picking/PickSheet'
import type {RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import type {Loaded} from '@/entity/loading/useLoaded'
import {countryIn, phoneCodeOf} from './callingCodes'
import {flagEmoji} from './flagEmoji'

interface CallingCodeSheetProps {
  visible: boolean
  source: Loaded<RegionOption[]>
  country: string | null
  onPick: (country: RegionOption) => void
  onClose: () => void
}

export function CallingCodeSheet({source, country, ...sheet}: CallingCodeSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const countries = source.data ?? []
  const matches = ({value, label, phoneCode}: RegionOption, typed: string) =>
    containsTyped([...[lang, 'zh', 'en'].map(each => labelText(label, each)), phoneCode, value], typed)
  return (
    <PickSheet
      {...sheet}
      long
      title={t('partners.selectCountryCode')}
      source={source}
      loading={source.loading}
      items={countries}
      keyOf={each => each.value}
      rowOf={each => ({
        label: labelText(each.label, lang),
        leading: <DvText style={FLAG}>{flagEmoji(each.value)}</DvText>,
        trailing: (
          <DvText variant="caption" color="tertiary">
            {phoneCodeOf(each)}
          </DvText>
        ),
      })}
      search={{placeholder: t('partners.searchCountryPlaceholder'), matches}}
      current={countryIn(countries, country)?.value ?? null}
    />
  )
}

const FLAG = {fontSize: 18}
