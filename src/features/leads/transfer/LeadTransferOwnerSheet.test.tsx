import {drawSheet, tap} from '../../../../test/drawSheet'
import {screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {LeadTransferOwnerSheet} from './LeadTransferOwnerSheet'

it.each([
  [{leadId: 'l2008', leadIds: []}, 'Confirm transfer', '/leads/batch-transfer', {ids: ['l2008'], toUserId: 'u-wei'}],
  [
    {leadId: 'l2008', leadIds: ['l2015', 'l2016'], assignMode: true},
    'Confirm assign',
    '/leads/batch-assign-v2',
    {ids: ['l2015', 'l2016'], userId: 'u-wei'},
  ],
])('%j goes to someone active of the customer service, once though the answer was lost', async (props, confirm, path, body) => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  control.failNext(path, {status: 504, done: true})
  const onSuccess = jest.fn()
  drawSheet(<LeadTransferOwnerSheet visible {...props} currentOwnerId="u-fatima" onClose={jest.fn()} onSuccess={onSuccess} />)
  await tap('radio', '陈伟')
  expect(screen.getAllByRole('radio')).toHaveLength(1)
  await tap('button', confirm)
  await screen.findByText(/^Server error/)
  await tap('button', confirm)
  await waitFor(() => expect(onSuccess).toHaveBeenCalledWith('u-wei'))
  expect(control.requests(path).map(request => JSON.parse(request.body))).toEqual([body])
})

const NO_STAFF = /^No one holds the customer service function/

it.each([
  ['nobody', {status: 200, body: {data: [{id: 'u1', status: 'inactive'}]}}, NO_STAFF],
  ['only the owner', {status: 200, body: {data: [{id: 'owner'}]}}, /^No matching users/],
  ['a failure', {status: 403, body: {message: 'Not for you.'}}, /^Not for you/],
])('a load that brings %s says that and nothing else', async (_, answer, said) => {
  connectSampleServer().control.failNext('/users/options', answer)
  await signIn('sara@orvix.demo')
  drawSheet(<LeadTransferOwnerSheet visible leadId="l2008" currentOwnerId="owner" onClose={jest.fn()} onSuccess={jest.fn()} />)
  await screen.findByText(said)
  expect(screen.getAllByText(/^No one holds|^No matching|^Not for you/)).toHaveLength(1)
})
