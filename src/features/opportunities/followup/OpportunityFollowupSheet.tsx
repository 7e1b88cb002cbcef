import {FollowupChipRow} from '@/features/followups/form/FollowupChipRow'
import type {FollowupKind} from '@/features/followups/form/followupKind'
import {FollowupSheet} from '@/features/followups/form/FollowupSheet'
import {useFollowupForm, type FollowupSheetProps} from '@/features/followups/form/useFollowupForm'
import {createOpportunityFollowup} from '@/features/opportunities/opportunityService'

const opportunityFollowup: FollowupKind = {
  entityType: 'opportunities',
  create: createOpportunityFollowup,
  OptionInput: FollowupChipRow,
  texts: {
    createTitle: 'opportunities.followSheet.title',
    editTitle: 'opportunities.followSheet.editTitle',
    placeholder: 'opportunities.followSheet.contentPlaceholder',
    required: 'opportunities.followSheet.fieldRequired',
    created: 'opportunities.followSheet.submitted',
    updated: 'opportunities.followSheet.submitted',
  },
}

/** Writes down a contact about an opportunity. Its stage has a sheet of its own, and a visit needs no check-in. */
export function OpportunityFollowupSheet({opportunityId, ...sheet}: FollowupSheetProps & {opportunityId?: string | null}) {
  const form = useFollowupForm(opportunityFollowup, {...sheet, entityId: opportunityId})
  return <FollowupSheet form={form} />
}
