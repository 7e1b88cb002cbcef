import {act, render, screen} from '@testing-library/react-native'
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
