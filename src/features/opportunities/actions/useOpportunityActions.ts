import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {actionDone, actionFailed, actionQuestion} from '@/entity/cardActions/actionQuestion'
import {useCardActionMenu} from '@/entity/cardActions/useCardActionMenu'
import {afterSave, type ListToRefresh} from '@/entity/list/afterSave'
import {announceDeletion} from '@/entity/list/announcements'
import {openOpportunity} from '@/features/opportunities/openOpportunity'
import {deleteOpportunity, type OpportunityRecord} from '@/features/opportunities/opportunityService'
import type {OpportunitySheet} from './OpportunityListSheets'

/** What the actions of an opportunity's card do. `cardProps` is for the cards, `sheets` for `OpportunityListSheets`. */
export function useOpportunityActions({items, ...list}: ListToRefresh & {items: readonly OpportunityRecord[]}) {
  const t = useT()
  const host = useOpenSheet<OpportunitySheet, OpportunityRecord>()

  const askToDelete = ({id, name}: OpportunityRecord) =>
    showConfirm({
      ...actionQuestion(t, 'opportunity', t('cardActions.actions.deleteOpportunity'), name || t('common.filterEmptyValue')),
      onConfirm: () => deleteOpportunity(id).then(actionDone(() => announceDeletion('opportunities', id)), actionFailed('opportunity.card.action.delete')),
    })

  const {cardProps, sheet} = useCardActionMenu('opportunity', 'my', items, {
    writeFollowup: host.opener('followup'),
    changeStage: host.opener('stage'),
    editOpportunity: host.opener('form'),
    viewFollowupHistory: ({id}) => openOpportunity(id, 'viewFollowupHistory'),
    transferOwner: host.opener('transfer'),
    deleteOpportunity: askToDelete,
  })
  return {cardProps, create: () => host.open('form'), sheets: {host, onStored: afterSave(list, host.subject?.id), orderSheet: sheet}}
}
