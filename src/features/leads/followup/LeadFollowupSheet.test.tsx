import {drawSheet, tap} from '../../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {invalidateFollowupFieldConfigCache} from '@/entity/fields/fieldConfigService'
import {LeadFollowupSheet, type LeadFollowupSheetProps} from './LeadFollowupSheet'

const SUGGEST = 'POST /ai/followups/suggest'
const followup = {id: 'f1', method: 'phone', content: 'Called', result: 'invalid', nextFollowAt: '2026-03-05'}

let control: ReturnType<typeof connectSampleServer>['control']
const answer = (call: string, data: unknown) => control.failNext(call, {status: 200, body: {data}})
const write = async (text: string) => fireEvent.changeText(await screen.findByLabelText('Notes'), text)
const toast = () => useToastStore.getState().message
const sheet = (props: Partial<LeadFollowupSheetProps>) => (
  <LeadFollowupSheet visible leadId="l2007" leadStatus="new" onClose={jest.fn()} onSuccess={jest.fn()} {...props} />
)

/** What is sent, and whether a question came first. */
async function save(call = 'POST /followups') {
  answer(call, {})
  await tap('button', 'Confirm')
  const {state} = useConfirmSheetStore.getState()
  if (state.kind === 'confirm') act(() => void state.onConfirm())
  await waitFor(() => expect(toast()).toBe('Follow-up logged'))
  return {asked: state.kind === 'confirm', ...JSON.parse(control.requests(call)[0]!.body)}
}

beforeEach(async () => {
  control = connectSampleServer().control
  invalidateFollowupFieldConfigCache()
  useConfirmSheetStore.getState().dismiss()
  useToastStore.setState({message: ''})
  await signIn('layla@orvix.demo')
})

it.each([
  ['new', [], undefined, false],
  ['new', ['Converted'], undefined, false],
  ['new', ['Wrong contact', 'Interested'], 'unqualified', true],
  ['new', ['Wrong contact', 'Following'], 'following', false],
  ['new', ['New', 'Wrong contact'], 'new', false],
  ['closed', ['Following', 'Wrong contact'], undefined, false],
])('a lead in "%s" is saved after the chips %j with the status %s', async (leadStatus, chips, status, asked) => {
  drawSheet(sheet({leadStatus}))
  await write('Called')
  for (const chip of chips) await tap('button', chip)
  const sent = await save()
  expect([sent.status, sent.asked]).toEqual([status, asked])
})

it.each([
  ['following', [], null],
  ['following', ['Wrong contact'], 'unqualified'],
  ['following', ['Following'], 'following'],
  ['closed', ['Interested'], null],
])('an edit on a lead in "%s" sends after the chips %j the status %s, and offers no AI', async (leadStatus, chips, status) => {
  drawSheet(sheet({leadStatus, followup}))
  await screen.findByLabelText('Notes')
  expect(screen.queryAllByText('AI Suggest').length).toBe(0)
  for (const chip of chips) await tap('button', chip)
  expect(await save('PUT /followups/f1')).toMatchObject({status, nextFollowAt: '2026-03-05'})
})

it('sends no status where the workspace has no status row', async () => {
  answer('/field-config/followup/leads', [{key: 'content', type: 'textarea', label: {en: 'Notes'}}])
  drawSheet(sheet({}))
  await write('Called')
  expect(screen.queryAllByText('Status').length).toBe(0)
  expect((await save()).status).toBeUndefined()
})

it('asks the AI only with notes and with the current status, and sends a result that no option holds', async () => {
  drawSheet(sheet({}))
  await tap('button', 'AI Suggest')
  expect(toast()).toMatch(/^Please write notes/)
  await write(' Called ')
  await tap('button', 'Following')
  answer(SUGGEST, {resultSuggestion: 'call_back'})
  await tap('button', 'AI Suggest')
  await tap('button', 'Adopt: Suggested Result')
  expect(control.requests(SUGGEST).map(({body}) => JSON.parse(body))).toMatchObject([{content: 'Called', leadStatus: 'new'}])
  expect(await save()).toMatchObject({result: 'call_back', status: 'following'})
})

it('keeps a suggestion that comes late out of the next lead', async () => {
  drawSheet(sheet({}))
  await write('For the first')
  const release = control.holdNext(SUGGEST)
  await tap('button', 'AI Suggest')
  await act(() => untilAsked(control, SUGGEST, 1))
  screen.rerender(sheet({visible: false}))
  screen.rerender(sheet({leadId: 'l2008'}))
  await write('For the second')
  await tap('button', 'AI Suggest')
  await screen.findByText('· For the second')
  release()
  await act(() => new Promise(resolve => setTimeout(resolve, 100)))
  expect(screen.queryAllByText('· For the first').length).toBe(0)
})
