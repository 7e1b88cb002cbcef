import type {IconName} from '@/design/content/DvIcon'
import type {PartnershipTransition} from '@/features/dispatch/partnershipService'

export type PartnerDetailAction = 'edit' | PartnershipTransition | 'delete'

export const PARTNER_ACTION_ICONS: Record<PartnerDetailAction, IconName> = {
  edit: 'create-outline',
  approve: 'checkmark-circle-outline',
  suspend: 'pause-circle-outline',
  resume: 'play-circle-outline',
  terminate: 'close-circle-outline',
  delete: 'trash-outline',
}

const TRANSITIONS: Record<string, PartnershipTransition[]> = {
  pending: ['approve', 'terminate'],
  active: ['suspend', 'terminate'],
  suspended: ['resume', 'terminate'],
}

/** What a partner's page offers, in the order of its bar. */
export function partnerActions(status: string | undefined, rights: {canUpdate: boolean; canDelete: boolean}) {
  const actions: PartnerDetailAction[] = rights.canUpdate ? ['edit', ...(TRANSITIONS[status ?? ''] ?? [])] : []
  return rights.canDelete && status === 'terminated' ? [...actions, 'delete' as const] : actions
}
