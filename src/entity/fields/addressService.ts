import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {listIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {LocalizedLabel} from '@/core/language/label'

/** A country, a province or a city. */
export interface RegionOption {
  /** Its code; a country's has two letters, in either case. */
  value: string
  label: LocalizedLabel
  /** Of a country, with its "+". */
  phoneCode?: string
  /** Of a province; it has cities unless this is false. */
  hasCities?: boolean
}

export const getCountries = (keyword = '', lang = 'zh') =>
  getRegions('/field-config/address/countries', {params: {keyword, lang}})

export const getProvinces = async (country: string, options?: CallOptions) =>
  getRegions(path`/field-config/address/provinces/${country}`, options)

export const getCities = async (province: string) => getRegions(path`/field-config/address/cities/${province}`)

async function getRegions(address: string, options?: CallOptions): Promise<RegionOption[]> {
  return listIn(answerData(await apiClient.get(address, options)), withTexts<RegionOption>('value'))
}
