import {messageOf} from '@/core/feedback/messageOf'
import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn} from '@/core/http/listIn'
import {createTenantCache} from '@/core/identity/tenantCache'
import {getCountries, type RegionOption} from '@/entity/fields/addressService'
import {getLeadConfig} from '@/features/leads/leadConfigService'

const tenantCountry = createTenantCache<string | null>(300_000)

/** The workspace's own country, in upper case; null when it has none or won't tell. */
export async function getTenantCountry(options?: CallOptions): Promise<string | null> {
  try {
    return await tenantCountry.dedupe(async () => {
      const {country} = fieldsIn(answerData(await apiClient.get('/settings/company', options)))
      return typeof country === 'string' && country ? country.toUpperCase() : null
    })
  } catch (error) {
    console.warn('[phone-country.service] load tenant country failed:', messageOf(error))
    return null
  }
}

/** Whether the country of a lead's number has to be picked each time. */
export async function isLeadPhoneCountryExplicit(): Promise<boolean> {
  try {
    return (await getLeadConfig()).phoneCountryStrategy === 'explicit_country'
  } catch (error) {
    console.warn('[phone-country.service] load lead phone strategy failed:', messageOf(error))
    return false
  }
}

const countriesByLanguage = new Map<string, RegionOption[]>()

/** The countries are the same for every workspace, and are kept while the app runs. */
export async function loadCountries(lang: string): Promise<RegionOption[]> {
  const countries = countriesByLanguage.get(lang) ?? (await getCountries('', lang))
  if (countries.length > 0) countriesByLanguage.set(lang, countries)
  return countries
}
