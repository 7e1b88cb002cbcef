/** A company that works for a provider. */
export interface Partnership {
  id: string
  providerId: string
  companyName: string
  status: 'pending' | 'active' | 'suspended' | 'terminated'
  /** The partner's own workspace, once it is bound. */
  tenant?: {name: string; slug: string}
}

const ROWS: Omit<Partnership, 'id' | 'providerId'>[] = [
  {companyName: 'Mekong Install Co.', status: 'active', tenant: {name: 'Mekong Install Co.', slug: 'mekong-install'}},
  {companyName: 'Al Noor Technical', status: 'active'},
  {companyName: 'Desert Line Fit-out', status: 'active'},
  {companyName: 'Gulf Star Cooling', status: 'active'},
  {companyName: 'Bright Volt Electrical', status: 'suspended'},
]

export const createPartnerships = (): Partnership[] =>
  ROWS.map((row, index) => ({id: `partner-${index + 1}`, providerId: 'provider-falcon', ...row}))
