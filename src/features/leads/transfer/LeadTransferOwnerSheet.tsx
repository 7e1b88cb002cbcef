import {useT} from '@/core/language/useT'
import {HandOverSheet} from '@/entity/pickers/HandOverSheet'
import {getUserOptions, withoutInactive} from '@/entity/pickers/userOptionService'
import {batchAssignLeads, batchTransferLeads, getLead} from '@/features/leads/leadService'

interface LeadTransferOwnerSheetProps {
  visible: boolean
  leadId?: string | null
  /** When there are any, they count instead of `leadId`. */
  leadIds?: string[] | null
  currentOwnerId?: string | null
  /** For leads of the public sea, which have no owner to take them from. */
  assignMode?: boolean
  onClose: () => void
  /** Without `userId` no clear answer has come. */
  onSuccess: (userId?: string) => void
}

const MODES = {
  transfer: {
    send: batchTransferLeads,
    title: 'leadTransfer.title',
    confirm: 'leadTransfer.confirm',
    success: 'leadTransfer.success',
  },
  assign: {
    send: batchAssignLeads,
    title: 'leadTransfer.assignTitle',
    confirm: 'leadTransfer.assignConfirm',
    success: 'leadTransfer.assignSuccess',
  },
} as const

// Leads are followed up by the customer service alone.
const loadStaff = () => getUserOptions({jobFunction: 'cs'}).then(withoutInactive)

export function LeadTransferOwnerSheet(props: LeadTransferOwnerSheetProps) {
  const {leadId, leadIds, currentOwnerId, assignMode, ...sheet} = props
  const t = useT()
  const mode = assignMode ? 'assign' : 'transfer'
  const {send, title, confirm, success} = MODES[mode]
  const ids = leadIds?.length ? leadIds : leadId ? [leadId] : null
  return (
    <HandOverSheet
      {...sheet}
      scope={`lead.${mode}`}
      texts={{
        title: t(title),
        searchPlaceholder: t('leadTransfer.searchPlaceholder'),
        noMatch: t('leadTransfer.noMatch'),
        nobody: t('leadTransfer.noCsStaff'),
        confirm: t(confirm),
        success: t(success),
      }}
      loadColleagues={loadStaff}
      leftOutId={currentOwnerId}
      subject={ids}
      read={getLead}
      send={ids && (userId => send(ids, userId))}
    />
  )
}
