import {useLoaded} from '@/entity/loading/useLoaded'
import {getTenantCountry, isLeadPhoneCountryExplicit} from './phoneCountryService'

const loadDefault = async (entity?: string) =>
  entity === 'leads' && (await isLeadPhoneCountryExplicit()) ? null : getTenantCountry()

/** The country that a new number of such a record starts with: null for none, nothing while that isn't known. */
export function usePhoneDefaultCountry(entity?: string): string | null | undefined {
  return useLoaded(entity, () => loadDefault(entity)).data
}
