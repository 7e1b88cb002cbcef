import {act, render, screen, waitFor} from '@testing-library/react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {noteAnswer} from '@/core/http/onceAnswered'
import {useAuthStore} from '@/core/identity/authStore'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {LeadStatusTag} from './LeadStatusTag'

const FIELDS = '/field-config/leads'
const statuses = (...options: object[]) => ({status: 200, body: {code: 0, data: [{key: 'status', options}]}})

test('all tags share one request, and read as the workspace of the moment names them', async () => {
  const {control} = connectSampleServer()
  const plain = {value: 'following', label: 'Plain'}
  control.failNext(FIELDS, statuses({value: 'new', label: {zh: '新的'}}, plain, {value: 'closed', label: {vi: 'Đóng'}}))
  control.failNext(FIELDS, statuses({value: 'new', label: {en: 'Fresh'}}))
  await signIn('layla@orvix.demo', 'marina-gulf')
  render(<>{['new', 'following', 'closed', 'parked'].map(status => <LeadStatusTag key={status} status={status} />)}</>)
  await screen.findByText('新的')
  for (const text of ['Plain', 'Closed', 'parked']) expect(screen.getByText(text)).toBeTruthy()
  expect(control.requests(FIELDS)).toHaveLength(1)

  await act(() => useAuthStore.getState().switchTenant('saigon-lotus'))
  await screen.findByText('Fresh')
})

test('tags that come after a failure neither ask again nor tell of it, and all heal with one call', async () => {
  const {control} = connectSampleServer()
  control.failNext(FIELDS, {status: 503})
  await signIn('layla@orvix.demo')
  const tags = (...statuses: string[]) => <>{statuses.map(status => <LeadStatusTag key={status} status={status} />)}</>
  const {rerender} = await render(tags('new', 'closed'))
  await screen.findByText('Closed')
  await waitFor(() => expect(useToastStore.getState().shown).toBe(1))
  await rerender(tags('new', 'closed', 'parked'))
  expect(control.requests(FIELDS)).toHaveLength(1)
  control.failNext(FIELDS, statuses({value: 'parked', label: {en: 'On hold'}}), 2)
  await act(async () => noteAnswer())
  await screen.findByText('On hold')
  // The repeat, and the load that follows it.
  expect(control.requests(FIELDS)).toHaveLength(3)
})
