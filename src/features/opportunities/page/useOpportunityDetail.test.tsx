import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {updateOpportunity} from '@/features/opportunities/opportunityService'
import {useOpportunityDetail} from './useOpportunityDetail'

const ID = 'o3001'
const CALL = `GET /opportunities/${ID}`

it.each([
  ['what a sheet has saved', true],
  ['the load after a success without the record', false],
])('a slow load never replaces %s', async (_, withRecord) => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const release = control.holdNext(CALL)
  const {result} = renderHook(() => useOpportunityDetail(ID))
  await act(() => untilAsked(control, CALL))
  const values = {name: 'Newer', amount: null, expectedCloseAt: null, contractNo: null, metadata: {scopeOfWork: 'All'}}
  const saved = await updateOpportunity(ID, values)
  act(() => result.current.show(withRecord ? saved : null))
  await waitFor(() => expect(result.current.record.data?.name).toBe('Newer'))
  release()
  await act(() => new Promise(resolve => setTimeout(resolve, 50)))
  expect(result.current.record).toMatchObject({data: {name: 'Newer'}, loading: false})
})
