import type {StatusTable} from '@/entity/status/statusTable'

/** A workspace may have further ones. */
export const KNOWN_LEAD_STATUSES = ['new', 'following', 'converted', 'closed', 'unqualified'] as const

const KNOWN_TERMINAL_LEAD_STATUSES: ReadonlySet<string> = new Set(['converted', 'closed', 'unqualified'])

/** The status that the result of a follow-up speaks for. */
export const FOLLOWUP_RESULT_SUGGESTED_STATUS: Readonly<Record<string, string | undefined>> = {
  not_interested: 'unqualified',
  invalid: 'unqualified',
}

export const isTerminalLeadStatus = (status?: string | null) => KNOWN_TERMINAL_LEAD_STATUSES.has(status ?? '')

export const LEAD_STATUS_TABLE: StatusTable = {
  textPrefix: 'leads.status.',
  tones: {new: 'info', following: 'warning', converted: 'success', closed: 'neutral', unqualified: 'danger'},
  otherLanguages: ['zh', 'en'],
}
