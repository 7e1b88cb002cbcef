import {useLocalSearchParams} from 'expo-router'
import {useT} from '@/core/language/useT'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {RecordActionBar} from '@/entity/page/RecordActionBar'
import {RecordPage, STRIPS_SKELETON} from '@/entity/page/RecordPage'
import {PartnerEditSheet} from '@/features/dispatch/partners/form/PartnerEditSheet'
import {PartnerDetailBody} from './PartnerDetailBody'
import {usePartnerDetail} from './usePartnerDetail'

export function PartnerDetailScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  // A link can turn this page to another partner: no record, open sheet or running action may go along.
  return <PartnerPage key={id} id={id} />
}

function PartnerPage({id}: {id: string}) {
  const t = useT()
  const {open, propsOf} = useOpenSheet<'edit'>()
  const {providerId, record, profileFields, name, load, actions, actionLoading} = usePartnerDetail(id, () => open('edit'))
  return (
    <RecordPage
      title={name || t('partners.title')}
      record={record}
      skeleton={STRIPS_SKELETON}
      failedTitle={t('partners.loadFailed')}
      keepBar
      bottomBar={<RecordActionBar actions={actions} actionLoading={actionLoading} />}
      sheets={<PartnerEditSheet {...propsOf('edit')} providerId={providerId} partnerId={id} onSaved={load} />}
    >
      {partner => <PartnerDetailBody {...{partner, profileFields}} hasBottomBar={actions.length > 0} onRefresh={load} />}
    </RecordPage>
  )
}
