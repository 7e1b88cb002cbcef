import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {DvEmpty} from '@/design/content/DvEmpty'

/** The plain page behind a route whose screen is still to come: its title and a way back. */
export function LaterScreen({title, onBack, hideBack}: {title: TextKey; onBack?: () => void; hideBack?: boolean}) {
  const t = useT()
  return (
    <DvDetailPage title={t(title)} onBack={onBack} hideBack={hideBack}>
      <DvEmpty title={t('common.comingSoon')} />
    </DvDetailPage>
  )
}
