import {useT} from '@/core/language/useT'
import {PageScroll} from '@/design/pages/PageScroll'
import {RecordPage, type RecordPageProps} from '@/entity/page/RecordPage'

type DispatchPageProps<Shown> = Pick<RecordPageProps<Shown>, 'record' | 'bottomBar' | 'keepBar' | 'sheets' | 'children'>

/** The page of a dispatch on either side; `children` gives its cards. */
export function DispatchPage<Shown>({children, ...page}: DispatchPageProps<Shown>) {
  const t = useT()
  return (
    <RecordPage {...page} title={t('dispatches.detailTitle')} failedTitle={t('dispatches.loadFailed')}>
      {shown => <PageScroll>{children(shown)}</PageScroll>}
    </RecordPage>
  )
}
