import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {actionDone, actionFailed, actionQuestion, questionAbout} from '@/entity/cardActions/actionQuestion'
import {useCardActionMenu} from '@/entity/cardActions/useCardActionMenu'
import {afterSave, type ListToRefresh} from '@/entity/list/afterSave'
import {announceDeletion} from '@/entity/list/announcements'
import type {CustomerListScope} from '@/features/customers/customerService'
import {claimLead, deleteLead, releaseLead, type LeadRecord} from '@/features/leads/leadService'
import {openLead} from '@/features/leads/openLead'
import type {LeadSheet} from './LeadListSheets'

const CALLS = {
  claim: {label: 'cardActions.actions.claimFromPublicSea', send: claimLead, done: 'leads.claimSuccess'},
  release: {label: 'cardActions.actions.releaseToPublicSea', send: releaseLead, done: 'common.actionSuccess'},
  delete: {label: 'cardActions.actions.deleteLead', send: deleteLead, done: 'common.actionSuccess'},
} as const

/** What the actions of a lead's card do. `cardProps` is for the cards, `sheets` for `LeadListSheets`. */
export function useLeadActions(rows: readonly LeadRecord[], scope: CustomerListScope, list: ListToRefresh) {
  const t = useT()
  const host = useOpenSheet<LeadSheet, LeadRecord>()

  const askThen = (call: keyof typeof CALLS) => (lead: LeadRecord) => {
    const {label, send, done} = CALLS[call]
    const showChange = () => (call === 'delete' ? announceDeletion('leads', lead.id) : list.refreshQuietly(lead.id))
    const name = lead.name || t('common.filterEmptyValue')
    showConfirm({
      ...actionQuestion(t, 'lead', t(label), name),
      ...(call !== 'delete' && {body: questionAbout(name, t(`leads.${call}ConfirmBody`))}),
      destructive: call !== 'claim',
      onConfirm: () => send(lead.id).then(actionDone(showChange, t(done)), actionFailed(`lead.card.action.${call}`)),
    })
  }

  const {cardProps, sheet} = useCardActionMenu('lead', scope, rows, {
    claimFromPublicSea: askThen('claim'),
    writeFollowup: host.opener('followup'),
    editLead: host.opener('form'),
    convertToCustomer: host.opener('convert'),
    viewFollowupHistory: ({id}) => openLead(id, scope, 'viewFollowupHistory'),
    transferOwner: host.opener('transfer'),
    assignFromPublicSea: host.opener('transfer'),
    releaseToPublicSea: askThen('release'),
    deleteLead: askThen('delete'),
  })
  return {cardProps, create: () => host.open('form'), sheets: {host, onStored: afterSave(list, host.subject?.id), orderSheet: sheet}}
}
