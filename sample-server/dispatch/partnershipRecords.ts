/*
 * Describes a partnership and builds the sample ones. Each entry of `ROWS` holds a name and its
 * differences from a default, and `partnershipOf` derives the rest from the entry's position.
 * Moving an entry therefore changes its id, phone, address and profile, and the sample dispatches
 * count on Mekong staying first as `partner-1`.
 */
import type {Fields} from '../answers'
import {provinces} from '../entity/regions'
import {label} from '../label'

/**
 * The routes offer no move out of `terminated`, and they delete a partnership only in that status.
 */
export type PartnershipStatus = 'pending' | 'active' | 'suspended' | 'terminated'

/**
 * All optional, because an update replaces the whole profile and what it leaves out becomes
 * undefined.
 */
export interface PartnerProfile {
  partnerCategories?: string[]
  projectTypes?: string[]
  partnerCityIds?: string[]
  companyScale?: string
  yearsInBusiness?: number
}

/** A company that works for a provider. */
export interface Partnership {
  id: string
  providerId: string
  /**
   * The routes keep this unique within one provider, ignoring case.
   */
  companyName: string
  status: PartnershipStatus
  /** The partner's own workspace, once it is bound. */
  tenant?: {name: string; slug: string}
  /** False while an active partner has paused. */
  acceptingNewLeads: boolean
  regionCode: string
  contactPhone: string | null
  acceptVerifyPhone: string | null
  contactEmail: string | null
  /**
   * A plain `YYYY-MM-DD` when it comes from the form, a full ISO timestamp in the samples.
   */
  signedAt: string | null
  /**
   * A user id; the form accepts only colleagues from the provider's workspace.
   */
  signedBy: string
  metadata: Fields
  /**
   * Holds values by field key, such as `tradeLicence` and `crews`.
   */
  customFields: Fields
  profile: PartnerProfile
  /** Each dispatch uses up one, of the first quota that has any left. */
  quotas: {id: string; contractId: string; contractNo?: string; contractTitle?: string; totalQuota: number}[]
}

/**
 * The differences override the defaults, even where they set a key to undefined.
 */
type Row = [companyName: string, differences?: Partial<Partnership>]

const IN_VIETNAM = {regionCode: 'VN'}

/** Mekong alone is bound to a workspace that one can sign in to; Al Noor is unbound, and Gulf Star has paused. */
const ROWS: Row[] = [
  ['Mekong Install Co.', {
    tenant: {name: 'Mekong Install Co.', slug: 'mekong-install'},
    quotas: [
      {id: 'quota-1', contractId: 'pk-1', contractNo: 'PC-0014', contractTitle: 'Yearly frame contract', totalQuota: 120},
      {id: 'quota-2', contractId: 'pk-2', contractTitle: 'Hotel refits', totalQuota: 20},
    ],
  }],
  ['Al Noor Technical', {tenant: undefined}],
  ['Desert Line Fit-out', {quotas: [{id: 'quota-3', contractId: 'pk-3', contractNo: 'PC-0021', totalQuota: 60}]}],
  ['Gulf Star Cooling', {acceptingNewLeads: false}],
  ['Bright Volt Electrical', {status: 'suspended'}],
  ['Oasis Plumbing'],
  ['Palm Coast Interiors'],
  ['Red River Services', IN_VIETNAM],
  ['Summit Glassworks'],
  ['Harbour Maintenance'],
  ['Cedar Joinery'],
  ['Blue Dune Solar'],
  ['مؤسسة الريان للديكور'],
  ['Nội thất An Phú', IN_VIETNAM],
  ['华信装饰工程'],
  ['Creekside Kitchens and Wardrobes Installation Services'],
  ['Jebel Stone Works'],
  ['Pearl Bay Painters'],
  ['Ghaf Tree Gardens'],
  ['Skyline Ceilings'],
  ['Bamboo Floor Fitters', IN_VIETNAM],
  ['Amber Lighting'],
  ['Wadi Waterproofing'],
  ['Coral Tiling'],
  ['Northgate Doors', {status: 'pending', tenant: undefined}],
  ['Saffron Curtains', {status: 'pending', tenant: undefined}],
  ['Delta Smart Homes', {status: 'pending', tenant: undefined, ...IN_VIETNAM}],
  ['Mirage Pools', {status: 'suspended'}],
  ['Old Souk Carpentry', {status: 'terminated'}],
  ['Sandstorm Cleaning', {status: 'terminated'}],
]

const CATEGORIES = ['appliance_install', 'full_decoration', 'furniture', 'design_service', 'Solar panels', 'landscaping']
const PROJECT_TYPES = ['new_home', 'renovation', 'commercial', 'partial_renovation']
/**
 * Repeats every three rows, so each scale belongs to ten of the thirty partnerships.
 */
const SCALES = ['range_50_200', 'under_10', 'range_10_50']
const COUNTRY_LABELS: Fields = {
  AE: label('United Arab Emirates', '阿联酋', 'UAE', 'الإمارات'),
  VN: label('Vietnam', '越南', 'Việt Nam', 'فيتنام'),
}

/**
 * Doubling the list lets the pair wrap round its end: from 5, the six categories give
 * `landscaping` and `appliance_install`. An empty list gives an empty pair.
 */
const twoOf = (values: string[], from: number) => [...values, ...values].slice(from % values.length).slice(0, 2)

function partnershipOf([companyName, differences]: Row, index: number): Partnership {
  const number = index + 1
  const country = differences?.regionCode ?? 'AE'
  const regions = provinces[country] ?? []
  // Rotates through the first three provinces at most. A country without any gives undefined here,
  // and the address then holds nulls.
  const province = regions[index % Math.min(regions.length, 3)]
  const city = province?.cities[0]
  // The first AE row gets 4100000 + 137, hence `+971504100137`.
  const phone = `${country === 'VN' ? '+8490' : '+97150'}${4100000 + number * 137}`
  // Takes the first two words if they are plain Latin letters, so `Red River Services` becomes
  // `red-river`. Names in other scripts, or with accents in those words, fall back to `partner-`
  // and their number.
  const slug = companyName.toLowerCase().match(/^[a-z]+ [a-z]+/)?.[0].replace(' ', '-') ?? `partner-${number}`
  const companyScale = SCALES[index % SCALES.length]
  // The differences are spread last to win over the defaults, so `tenant: undefined` takes the
  // binding away. They are cloned because the routes change records in place, and `ROWS` must stay
  // as it is for the next call. In `signedAt`, the `|| 28` stands in where the remainder is 0, as
  // for row 28.
  return {
    id: `partner-${number}`,
    providerId: 'provider-falcon',
    companyName,
    status: 'active',
    tenant: {name: companyName, slug},
    acceptingNewLeads: true,
    regionCode: country,
    contactPhone: phone,
    acceptVerifyPhone: phone,
    contactEmail: `office@${slug}.example`,
    signedAt: new Date(Date.UTC(2025, index % 12, number % 28 || 28)).toISOString(),
    signedBy: index % 4 === 3 ? 'u-yusuf' : 'u-omar',
    metadata: {
      address: {
        country,
        countryLabel: COUNTRY_LABELS[country],
        province: province?.value ?? null,
        provinceLabel: province?.label ?? null,
        city: city?.value ?? null,
        cityLabel: city?.label ?? null,
        detail: `Warehouse ${number}`,
        lat: null,
        lng: null,
      },
    },
    customFields: {tradeLicence: `TL-${7000 + number}`, ...(companyScale === 'range_50_200' && {crews: 6 + (index % 5)})},
    profile: {
      partnerCategories: twoOf(CATEGORIES, index),
      projectTypes: twoOf(PROJECT_TYPES, index),
      partnerCityIds: twoOf(regions.map(({value}) => value), index % 3),
      companyScale,
      yearsInBusiness: 2004 + (index % 18),
    },
    quotas: [],
    ...structuredClone(differences),
  }
}

export const createPartnerships = () => ROWS.map(partnershipOf)
