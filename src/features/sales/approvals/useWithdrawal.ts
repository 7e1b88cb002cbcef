import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'

/** Asks whether to withdraw a request. The question stays, locked, until `send` and then `reload` have ended. */
export function useWithdrawal(send: () => Promise<unknown>, reload?: () => Promise<unknown>) {
  const t = useT()
  const [withdraw, withdrawing] = useAction('approvals.withdraw', async () => {
    await send()
    showToast({message: t('approvals.result.withdrawn'), kind: 'success'})
    await reload?.()
  })
  const ask = () =>
    showConfirm({
      title: t('approvals.withdraw.title'),
      body: t('approvals.withdraw.body'),
      confirmText: t('approvals.withdraw.confirm'),
      cancelText: t('common.cancel'),
      onConfirm: withdraw,
    })
  return [ask, withdrawing] as const
}
