import {useLocalSearchParams} from 'expo-router'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {RecordPage} from '@/entity/page/RecordPage'
import {RevisitCompleteSheet} from './RevisitCompleteSheet'
import {RevisitDetailBody} from './RevisitDetailBody'
import {cancelRevisit, getRevisit} from './revisitService'

export function RevisitDetailScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  // A link can turn this page to another revisit: the answers of an open survey may not go along.
  return <RevisitPage key={id} id={id} />
}

const useRevisitDetail = (id: string) => useLoaded(id, () => getRevisit(id))

function RevisitPage({id}: {id: string}) {
  const t = useT()
  const record = useRevisitDetail(id)
  const sheets = useOpenSheet<'complete'>()
  const [cancel] = useAction('revisit.cancel', async () => {
    await cancelRevisit(id)
    showToast({message: t('revisits.complete.success'), kind: 'success'})
    void record.reload()
  })
  const askToCancel = () =>
    showConfirm({
      title: t('revisits.cancelTitle'),
      body: t('revisits.cancelBody'),
      // The action's own word is "Cancel", which the other button says, too.
      confirmText: t('revisits.cancelTitle'),
      destructive: true,
      onConfirm: cancel,
    })

  return (
    <RecordPage
      title={t('revisits.title')}
      record={record}
      failedTitle={t('revisits.loadFailed')}
      notFound={{icon: 'repeat-outline', title: t('revisits.emptyTitle'), buttonText: undefined}}
      sheets={<RevisitCompleteSheet {...sheets.propsOf('complete')} revisitId={id} onSuccess={record.reload} />}
    >
      {revisit => <RevisitDetailBody revisit={revisit} onComplete={() => sheets.open('complete')} onCancel={askToCancel} />}
    </RecordPage>
  )
}
