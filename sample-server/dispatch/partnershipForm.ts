/*
 * Turns untyped request bodies into partnership and profile values without touching stored
 * records. The checks made here stop at the first bad key and throw a 422 that names it. The
 * profile has a reader of its own because it can also be replaced separately from the form.
 */
import {Refusal, requiredTexts, textList, type Fields} from '../answers'
import {countries} from '../entity/regions'
import type {PartnerProfile} from './partnershipRecords'

export const invalid = (key: string) => new Refusal(422, 'invalid', {fields: key})

/**
 * Missing and null both give null. An empty string still has to pass the pattern, and none of the
 * patterns used here accepts one.
 */
function optionalText(body: Fields, key: string, pattern: RegExp) {
  const value = body[key] ?? null
  if (value === null || (typeof value === 'string' && pattern.test(value))) return value
  throw invalid(key)
}

export function objectIn(body: Fields, key: string) {
  const value = body[key] ?? {}
  // Arrays need their own test, since `typeof` calls them objects too.
  if (typeof value !== 'object' || Array.isArray(value)) throw invalid(key)
  return value as Fields
}

/**
 * Counts characters, not digits: `(04) 123` passes with eight characters.
 */
const PHONE = /^[\d\s\-+()]{8,30}$/

/** What a create and an update have in common. */
export function readPartnershipForm(body: Fields, signerIds: string[]) {
  const {companyName, regionCode, signedBy} = requiredTexts(body, 'companyName', 'regionCode', 'signedBy')
  // The default replaces only undefined, so an explicit null is refused below. Leaving the key out
  // of an update also gives true.
  const {acceptingNewLeads = true} = body
  if (!countries('en').some(({value}) => value === regionCode)) throw invalid('regionCode')
  if (!signerIds.includes(signedBy)) throw invalid('signedBy')
  if (typeof acceptingNewLeads !== 'boolean') throw invalid('acceptingNewLeads')
  // Optional keys that were left out come back as null or `{}`, so assigning the result to a row
  // clears its old values.
  return {
    companyName: companyName.trim(),
    regionCode,
    signedBy,
    acceptingNewLeads,
    signedAt: optionalText(body, 'signedAt', /^\d{4}-\d\d-\d\d$/),
    contactPhone: optionalText(body, 'contactPhone', PHONE),
    acceptVerifyPhone: optionalText(body, 'acceptVerifyPhone', PHONE),
    contactEmail: optionalText(body, 'contactEmail', /^[^\s@]+@[^\s@]+\.[^\s@]+$/),
    metadata: objectIn(body, 'metadata'),
    customFields: objectIn(body, 'customFields'),
  }
}

export function readProfile(body: Fields): PartnerProfile {
  const yearsInBusiness = body.yearsInBusiness ?? undefined
  if (yearsInBusiness !== undefined && typeof yearsInBusiness !== 'number') throw invalid('yearsInBusiness')
  // An absent key stays undefined, while a present one has to pass `textList`.
  const list = (key: string) => (key in body ? textList(body, key) : undefined)
  return {
    partnerCategories: list('partnerCategories'),
    projectTypes: list('projectTypes'),
    partnerCityIds: list('partnerCityIds'),
    companyScale: optionalText(body, 'companyScale', /\S/) ?? undefined,
    yearsInBusiness,
  }
}
