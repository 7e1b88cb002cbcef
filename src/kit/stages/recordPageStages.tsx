/*
 * Shows the record page as loaded, loading and failed, with a status strip, a counted note and an
 * action bar. All three stages use the same Page and differ only in the record state that they
 * override.
 */
import {useState} from 'react'
import {translate} from '@/core/language/i18n'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {CountedInput} from '@/design/inputs/CountedInput'
import {PageScroll} from '@/design/pages/PageScroll'
import {RecordActionBar} from '@/entity/page/RecordActionBar'
import {RecordPage, STRIPS_SKELETON, type RecordPageProps} from '@/entity/page/RecordPage'
import {StatusStrip} from '@/entity/page/StatusStrip'
import {samples} from '@/kit/samples'

/**
 * Async, so it can also stand in for a reload that returns a promise.
 */
const nothing = async () => undefined
const ACTIONS = ['editCustomer', 'addTag', 'transferOwner', 'deleteCustomer'] as const

/**
 * The props are the record's own fields. They are spread after the defaults, so <Page loading />
 * changes loading and keeps the sample data.
 */
function Page(record: Partial<RecordPageProps<string>['record']>) {
  const [note, setNote] = useState('')
  // The key also completes the translation key: 'addTag' reads cardActions.actions.addTag. A new
  // action therefore needs a text under that name.
  const actions = ACTIONS.map(key => ({key, label: translate(`cardActions.actions.${key}`), onPress: nothing}))
  return (
    <RecordPage
      title={samples.company}
      record={{data: samples.sentence, error: null, loading: false, reload: nothing, ...record}}
      skeleton={STRIPS_SKELETON}
      failedTitle={translate('customers.loadFailed')}
      bottomBar={<RecordActionBar actions={actions} />}
    >
      {sentence => (
        <>
          <StatusStrip label={translate('leads.field.status')} figure={translate('leads.score', {score: 72})}>
            <DvStatusTag label={translate('leads.status.new')} variant="info" />
          </StatusStrip>
          <PageScroll hasBottomBar>
            <DvText>{sentence}</DvText>
            <CountedInput value={note} onChangeText={setNote} limit={40} placeholder={samples.remarksHint} />
          </PageScroll>
        </>
      )}
    </RecordPage>
  )
}

/**
 * The failed stage has null data while loading is false and error stays null.
 */
export const recordPageStages = {
  RecordPage: () => <Page />,
  'RecordPage-loading': () => <Page loading />,
  'RecordPage-failed': () => <Page data={null} />,
}
