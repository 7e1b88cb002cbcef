import {retrying} from '@/core/feedback/retrying'
import {failureText} from '@/core/feedback/failureText'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'

export function LoadFailed({failure, onRetry}: {failure: unknown; onRetry: () => void}) {
  const t = useT()
  return (
    <DvEmpty
      icon="cloud-offline-outline"
      title={t('dashboard.loadFailed')}
      description={failureText(failure)}
      buttonText={t('common.retry')}
      onButtonPress={retrying(onRetry)}
    />
  )
}
