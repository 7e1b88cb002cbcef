import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useLocalSearchParams} from 'expo-router'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import {asWarning} from '@/features/inbox/asWarning'
import {getThreadComments, linkThreadEntity, type ThreadLink} from '@/features/inbox/commentService'
import {CardHeading} from './CardHeading'
import {CardPage} from './CardPage'
import {CommentConvertLeadSheet} from './CommentConvertLeadSheet'
import {LinkBar} from './LinkBar'
import {linkedRecordOf, linkTo, type MatchRow} from './readMatches'
import {RecordFinder} from './RecordFinder'
import {useRecordSearch} from './useRecordSearch'
import {ViewRecordButton} from './ViewRecordButton'

export function CommentCardScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  return <OpenCard key={id} id={id} />
}

function OpenCard({id}: {id: string}) {
  const t = useT()
  const mayManage = useAuthStore(state => userHasPermission(state.user?.role, 'inbox', 'manage'))
  const loaded = useLoaded(id, async options => (await getThreadComments(id, {page: 1, pageSize: 1}, options)).thread)
  const search = useRecordSearch()
  const [converting, setConverting] = useState(false)
  const [submitLink, working] = useAction(
    'inbox.linkThread',
    async (target: ThreadLink, done: TextKey) => {
      await linkThreadEntity(id, target)
      showToast({message: t(done), kind: 'success'})
      search.clear()
      await loaded.reload()
    },
    asWarning(t('inbox.actionFailed')),
  )
  const unlink = ({type}: MatchRow) =>
    submitLink(type === 'customer' ? {customerId: null} : {leadId: null}, 'socialComments.linkCustomer.unlinked')

  const linked = (record: MatchRow) => (
    <DvCard style={styles.card}>
      <CardHeading title={t(`inbox.${record.type}`)} captions={[t('socialComments.linkCustomer.note')]} />
      <ViewRecordButton record={record} texts="inbox" />
      {mayManage && (
        <DvButton variant="outlined" loading={working} onPress={() => unlink(record)}>
          {t('socialComments.linkCustomer.unlink')}
        </DvButton>
      )}
    </DvCard>
  )

  const notLinked = (
    <DvCard style={styles.card}>
      <CardHeading title={t('inbox.notLinked')} captions={[t('socialComments.customerCard.noIdentifier')]} />
      {mayManage && (
        <>
          <DvButton disabled={working} onPress={() => setConverting(true)}>
            {t('socialComments.actions.convertLead')}
          </DvButton>
          <RecordFinder search={search} working={working} />
        </>
      )}
    </DvCard>
  )

  const linkBar = mayManage && loaded.data && !linkedRecordOf(loaded.data) && (
    <LinkBar chosen={search.chosen} working={working} onLink={record => submitLink(linkTo(record), 'inbox.linked')} />
  )

  return (
    <>
      <CardPage
        loaded={loaded}
        title="inbox.cardTitle"
        loadError="socialComments.detail.loadError"
        retry="common.retry"
        bottomBar={linkBar}
      >
        {thread => {
          const record = linkedRecordOf(thread)
          return record ? linked(record) : notLinked
        }}
      </CardPage>
      <CommentConvertLeadSheet visible={converting} threadId={id} onClose={() => setConverting(false)} onConverted={loaded.reload} />
    </>
  )
}

const styles = StyleSheet.create({card: {gap: tokens.spacing.md}})
