import {textIn, textsIn} from '@/core/http/listIn'
import {dayOf} from '@/core/language/dateOnly'
import type {FieldValues} from '@/entity/form/matchesVisibility'
import {hasNoValue} from '@/entity/form/useFieldForm'
import type {RegionValue} from '@/entity/fields/regionValue'
import type {AddressMetadata, PartnershipInput, PartnershipRecord, TenantProfile} from '@/features/dispatch/partnershipService'

export type PartnerFormValues = ReturnType<typeof formValuesOf>

/** What the form starts with; without a record, that of a new partner. */
export function formValuesOf(record?: PartnershipRecord | null) {
  const address = record?.metadata?.address
  const region: RegionValue = {
    country: address?.country || record?.regionCode || '',
    countryLabel: address?.countryLabel ?? null,
    province: address?.province ?? '',
    provinceLabel: address?.provinceLabel ?? null,
    city: address?.city ?? '',
    cityLabel: address?.cityLabel ?? null,
    address: address?.detail ?? '',
  }
  return {
    companyName: textIn(record?.companyName),
    contactPhone: textIn(record?.contactPhone),
    acceptVerifyPhone: textIn(record?.acceptVerifyPhone),
    contactEmail: textIn(record?.contactEmail),
    region,
    lat: address?.lat ?? null,
    lng: address?.lng ?? null,
    status: 'active' as 'active' | 'pending',
    signedAt: dayOf(record?.signedAt),
    signedBy: textIn(record?.signedBy),
    partnerCategories: textsIn(record?.partnerCategories),
    projectTypes: textsIn(record?.projectTypes),
    companyScale: textIn(record?.companyScale),
    partnerCityIds: textsIn(record?.partnerCityIds),
    yearsInBusiness: record?.yearsInBusiness ?? null,
    acceptingNewLeads: record?.acceptingNewLeads ?? true,
  }
}

export const onlyFilled = <Values extends object>(values: Values) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => !hasNoValue(value))) as Partial<Values>

const buildAddressMetadata = ({region, lat, lng}: PartnerFormValues): AddressMetadata => ({
  country: region.country,
  countryLabel: region.countryLabel,
  province: region.province || null,
  provinceLabel: region.provinceLabel,
  city: region.city || null,
  cityLabel: region.cityLabel,
  detail: region.address?.trim() || null,
  lat,
  lng,
})

export function buildTenantProfile(values: PartnerFormValues): TenantProfile {
  const {partnerCategories, projectTypes, partnerCityIds, companyScale, yearsInBusiness} = values
  return onlyFilled({partnerCategories, projectTypes, partnerCityIds, companyScale: companyScale.trim(), yearsInBusiness})
}

const alwaysSent = (values: PartnerFormValues) => ({
  companyName: values.companyName.trim(),
  regionCode: values.region.country,
  signedAt: values.signedAt || null,
  signedBy: values.signedBy,
  acceptingNewLeads: values.acceptingNewLeads,
  metadata: {address: buildAddressMetadata(values)},
})

const contactsOf = (values: PartnerFormValues) => ({
  contactEmail: values.contactEmail.trim() || null,
  contactPhone: values.contactPhone.trim() || null,
  acceptVerifyPhone: values.acceptVerifyPhone.trim() || null,
})

export function createInputOf(values: PartnerFormValues, customFields: FieldValues): PartnershipInput {
  const tenantProfile = buildTenantProfile(values)
  return {
    ...alwaysSent(values),
    ...onlyFilled(contactsOf(values)),
    status: values.status,
    ...(Object.keys(tenantProfile).length > 0 && {tenantProfile}),
    ...(Object.keys(customFields).length > 0 && {customFields}),
  }
}

export const updateInputOf = (values: PartnerFormValues, customFields: FieldValues): PartnershipInput => ({
  ...alwaysSent(values),
  ...contactsOf(values),
  customFields,
})
