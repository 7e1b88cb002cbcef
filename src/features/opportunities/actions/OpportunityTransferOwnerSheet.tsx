import {useT} from '@/core/language/useT'
import {HandOverSheet} from '@/entity/pickers/HandOverSheet'
import {getOpportunity, transferOpportunities} from '@/features/opportunities/opportunityService'
import {getActiveOwners} from '@/features/opportunities/getActiveOwners'

interface OpportunityTransferOwnerSheetProps {
  visible: boolean
  opportunityId?: string | null
  currentOwnerId?: string | null
  onClose: () => void
  /** Without `userId` it may have been handed over, though no answer said so. */
  onSuccess: (userId?: string) => void
}

export function OpportunityTransferOwnerSheet({opportunityId, currentOwnerId, ...sheet}: OpportunityTransferOwnerSheetProps) {
  const t = useT()
  return (
    <HandOverSheet
      {...sheet}
      scope="opportunity.transfer"
      texts={{
        title: t('opportunityTransfer.title'),
        searchPlaceholder: t('opportunityTransfer.searchPlaceholder'),
        noMatch: t('opportunityTransfer.noMatch'),
        confirm: t('common.confirm'),
        success: t('opportunityTransfer.success'),
      }}
      loadColleagues={getActiveOwners}
      leftOutId={currentOwnerId}
      subject={opportunityId}
      read={getOpportunity}
      send={opportunityId ? userId => transferOpportunities([opportunityId], userId) : null}
    />
  )
}
