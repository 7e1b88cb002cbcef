import {useToastStore} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {failureText} from '../failureText'

export function LoadFailed({failure, onRetry}: {failure: unknown; onRetry: () => void}) {
  const t = useT()

  function retry() {
    // The failure's toast would stand over the figures.
    useToastStore.getState().hide()
    onRetry()
  }

  return (
    <DvEmpty
      icon="cloud-offline-outline"
      title={t('dashboard.loadFailed')}
      description={failureText(failure)}
      buttonText={t('common.retry')}
      onButtonPress={retry}
    />
  )
}
