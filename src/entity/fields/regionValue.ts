import type {LocalizedLabel} from '@/core/language/label'
import type {RegionOption} from './addressService'

/** A level that is not chosen has the empty text for its code and null for its label. */
export interface RegionValue {
  country: string
  countryLabel: LocalizedLabel | null
  province: string
  provinceLabel: LocalizedLabel | null
  city: string
  cityLabel: LocalizedLabel | null
  /** Street, building and so on. */
  address?: string
}

export const regionValueOf = ([country, province, city]: readonly (RegionOption | undefined)[]): RegionValue => ({
  country: country?.value ?? '',
  countryLabel: country?.label ?? null,
  province: province?.value ?? '',
  provinceLabel: province?.label ?? null,
  city: city?.value ?? '',
  cityLabel: city?.label ?? null,
})
