import type {MatchCandidate, WaMatchCandidates} from '../whatsappService'

export interface MatchRow extends MatchCandidate {
  type: 'customer' | 'lead'
}

/** The records to choose from, and the one that is linked: of a customer and a lead, the customer. */
export function readMatches({customerId, leadId, customers, leads}: WaMatchCandidates) {
  const rows = [
    ...customers.map((record): MatchRow => ({...record, type: 'customer'})),
    ...leads.map((record): MatchRow => ({...record, type: 'lead'})),
  ]
  const link: MatchRow | null = customerId ? {type: 'customer', id: customerId} : leadId ? {type: 'lead', id: leadId} : null
  return {rows, linked: link && (rows.find(row => isSameRecord(row, link)) ?? link)}
}

export const isSameRecord = (one: MatchRow, other: MatchRow | null) => one.type === other?.type && one.id === other.id
