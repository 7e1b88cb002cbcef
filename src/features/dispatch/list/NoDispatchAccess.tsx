import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import type {PageProps} from '@/design/pages/PageFrame'

/** The page that stands in for dispatches which the person may not see. */
export function NoDispatchAccess(page: PageProps) {
  const t = useT()
  return (
    <DvDetailPage {...page}>
      <DvEmpty icon="lock-closed-outline" title={t('dispatches.noPermissionTitle')} description={t('dispatches.noPermissionBody')} />
    </DvDetailPage>
  )
}
