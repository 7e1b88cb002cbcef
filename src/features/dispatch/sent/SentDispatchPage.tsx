import {useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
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

export function SentDispatchPage({providerId, id}: {providerId: string; id: string}) {
  const t = useT()
  const permissions = useDispatchPermissions()
  const record = useLoaded([providerId, id], () => getDispatch(providerId, id))
  const [lastAction, setLastAction] = useState<ProviderActionKey | null>(null)
  const [resolving, setResolving] = useState(false)

  const [act, busy] = useAction('dispatch.action', async (key: ProviderActionKey, call: () => Promise<unknown>) => {
    setLastAction(key)
    await call()
    showToast({message: t(`dispatches.${key}Success`), kind: 'success'})
    await record.reload()
  })

  const handleAction = (key: ProviderActionKey) =>
    key === 'resolve' ? setResolving(true) : act(key, () => CALLS[key](providerId, id))

  async function handleResolveSubmit({resolution, note}: DisputeFormValue) {
    if (resolution) await resolveDispatch(providerId, id, {resolution, note})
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
          busyAction={busy ? lastAction : null}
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
          <DispatchTimeline providerId={providerId} dispatchId={id} />
        </>
      )}
    </DispatchPage>
  )
}
