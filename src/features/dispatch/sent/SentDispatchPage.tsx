import {useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {onlyOnce} from '@/core/http/onlyOnce'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useT} from '@/core/language/useT'
import {useLoaded} from '@/entity/loading/useLoaded'
import {
  cancelDispatch,
  confirmDispatch,
  getDispatch,
  regenerateShareLink,
  resolveDispatch,
  urgeDispatch,
} from '@/features/dispatch/dispatchService'
import {DispatchPage} from '@/features/dispatch/page/DispatchPage'
import {DispatchProviderActionSheet} from '@/features/dispatch/status/DispatchActionBar'
import type {ProviderActionKey} from '@/features/dispatch/status/dispatchActions'
import {DisputeFormSheet, type DisputeFormValue} from '@/features/dispatch/status/DisputeFormSheet'
import {DispatchTimeline} from './DispatchTimeline'
import {SentDispatchFacts} from './SentDispatchFacts'

const CALLS = {cancel: cancelDispatch, urge: urgeDispatch, confirm: confirmDispatch, regenerate: regenerateShareLink}
/** Urging leaves no trace. */
const RESULTS = {cancel: 'cancelled', urge: null, confirm: 'confirmed', regenerate: 'dispatched'}

export function SentDispatchPage({providerId, id}: {providerId: string; id: string}) {
  const t = useT()
  const permissions = useDispatchPermissions()
  const record = useLoaded([providerId, id], options => getDispatch(providerId, id, options), {entity: 'dispatches'})
  const [lastAction, setLastAction] = useState<ProviderActionKey | null>(null)
  const [resolving, setResolving] = useState(false)

  const [act, busy] = useAction('dispatch.action', async (key: keyof typeof CALLS) => {
    const look = async () => (await getDispatch(providerId, id))?.status === RESULTS[key]
    await onlyOnce<unknown, true>(`${key} ${id}`, () => CALLS[key](providerId, id), look)
    showToast({message: t(`dispatches.${key}Success`), kind: 'success'})
    await record.reload()
  })

  function handleAction(key: ProviderActionKey) {
    setLastAction(key)
    if (key === 'resolve') setResolving(true)
    else void act(key)
  }

  async function handleResolveSubmit({resolution, note}: DisputeFormValue) {
    if (!resolution) return false
    const decision = {resolution, note}
    await onlyOnce(
      `resolution of ${id} ${JSON.stringify(decision)}`,
      () => resolveDispatch(providerId, id, decision),
      async () => {
        const stored = await getDispatch(providerId, id)
        return stored?.status !== 'disputed' && stored?.resolution === resolution && (stored.resolutionNote ?? '') === (note ?? '')
      },
    )
    showToast({message: t('dispatches.resolveSuccess'), kind: 'success'})
  }

  return (
    <DispatchPage
      record={record}
      keepBar
      bottomBar={
        <DispatchProviderActionSheet
          status={record.data?.status}
          permissions={permissions}
          regenerateCount={record.data?.regenerateCount}
          canResolveThis={record.data?.canResolve}
          onAction={handleAction}
          // During a reload it still offers what has just been done.
          busyAction={busy || record.loading ? lastAction : null}
        />
      }
      sheets={
        <DisputeFormSheet
          mode={resolving ? 'resolve' : null}
          onClose={() => setResolving(false)}
          onSubmit={handleResolveSubmit}
          onSuccess={record.reload}
        />
      }
    >
      {dispatch => (
        <>
          <SentDispatchFacts dispatch={dispatch} />
          <DispatchTimeline providerId={providerId} dispatchId={id} status={dispatch.status} />
        </>
      )}
    </DispatchPage>
  )
}
