import type {WaChannel} from '@/features/inbox/whatsappService'

const SYNC_STATES = ['done', 'running', 'pending', 'failed'] as const

const TONES = {unbound: 'tertiary', failed: 'danger', pending: 'warning', syncing: 'warning', active: 'success'} as const

/** How a number stands. One whose history could not be taken over still works: only its colour tells of that. */
export function channelState({bindingStatus, historySyncStatus, isCoexistence}: WaChannel) {
  const sync = isCoexistence ? SYNC_STATES.find(state => state === historySyncStatus) : undefined
  const binding = (['unbound', 'failed', 'pending'] as const).find(state => state === bindingStatus)
  const status = binding ?? (sync === 'running' ? 'syncing' : 'active')
  const tone = historySyncStatus === 'failed' && status !== 'unbound' ? 'danger' : TONES[status]
  return {status, tone, sync} as const
}
