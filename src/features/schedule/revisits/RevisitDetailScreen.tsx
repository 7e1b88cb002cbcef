import {useLocalSearchParams} from 'expo-router'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {announceChange} from '@/entity/list/announcements'
import {useLoaded} from '@/entity/loading/useLoaded'
import {RecordPage} from '@/entity/page/RecordPage'
import {RevisitCompleteSheet} from './RevisitCompleteSheet'
import {RevisitDetailBody} from './RevisitDetailBody'
import {cancelRevisit, getRevisit, type RevisitRecord, type RevisitStatus} from './revisitService'

export function RevisitDetailScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  // A link can turn this page to another revisit: the answers of an open survey may not go along.
  return <RevisitPage key={id} id={id} />
}

const useRevisitDetail = (id: string) => useLoaded(id, options => getRevisit(id, options), {entity: 'revisits'})

function RevisitPage({id}: {id: string}) {
  const t = useT()
  const record = useRevisitDetail(id)
  const sheets = useOpenSheet<'complete'>()
  const ended = (status: RevisitStatus) => {
    // Who goes back before the reload has ended finds it so, too.
    const changed: RevisitRecord = {id, status}
    announceChange('revisits', changed)
    void record.reload()
  }
  const [cancel] = useAction('revisit.cancel', async () => {
    await cancelRevisit(id)
    showToast({message: t('revisits.complete.success'), kind: 'success'})
    ended('cancelled')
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
      sheets={<RevisitCompleteSheet {...sheets.propsOf('complete')} revisitId={id} onSuccess={stored => (stored ? ended('completed') : record.reload())} />}
    >
      {revisit => <RevisitDetailBody revisit={revisit} onComplete={() => sheets.open('complete')} onCancel={askToCancel} />}
    </RecordPage>
  )
}
