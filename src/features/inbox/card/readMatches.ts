import type {LinkTarget, MatchCandidate, WaMatchCandidates} from '@/features/inbox/whatsappService'

/** The group of the text tables that a card speaks from. */
export type CardTexts = 'waInbox' | 'inbox'

export interface MatchRow extends MatchCandidate {
  type: 'customer' | 'lead'
}

/** Of a customer and a lead, the customer. */
export const linkedRecordOf = ({customerId, leadId}: Pick<WaMatchCandidates, 'customerId' | 'leadId'>): MatchRow | null =>
  customerId ? {type: 'customer', id: customerId} : leadId ? {type: 'lead', id: leadId} : null

export const linkTo = ({type, id}: MatchRow): LinkTarget => (type === 'customer' ? {customerId: id} : {leadId: id})

/** The records to choose from, and the one that is linked. */
export function readMatches({customerId, leadId, customers, leads}: WaMatchCandidates) {
  const rows = [
    ...customers.map((record): MatchRow => ({...record, type: 'customer'})),
    ...leads.map((record): MatchRow => ({...record, type: 'lead'})),
  ]
  const link = linkedRecordOf({customerId, leadId})
  return {rows, linked: link && (rows.find(row => isSameRecord(row, link)) ?? link)}
}

export const isSameRecord = (one: MatchRow, other: MatchRow | null) => one.type === other?.type && one.id === other.id
