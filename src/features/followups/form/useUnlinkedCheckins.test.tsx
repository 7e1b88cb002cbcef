import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {listUnlinkedCheckins, type CheckinRecord} from '@/features/followups/checkin/checkinService'
import {useUnlinkedCheckins} from './useUnlinkedCheckins'

jest.mock('@/features/followups/checkin/checkinService')

it.each([
  ['the record changed', 'c2'],
  ['the requirement ended', null],
])('has no list, no choice and takes no late answer after %s', async (_, next) => {
  connectSampleServer()
  await signIn('layla@orvix.demo')
  const answers: ((checkins: CheckinRecord[]) => void)[] = []
  jest.mocked(listUnlinkedCheckins).mockImplementation(() => new Promise(answer => answers.push(answer)))
  const {result, rerender} = renderHook(
    (entityId: string | null) => useUnlinkedCheckins(entityId ? {entityType: 'customers', entityId} : null),
    {initialProps: 'c1'},
  )
  answers[0]!([{id: 'k1'}])
  await waitFor(() => expect(result.current.checkins).toHaveLength(1))
  act(() => result.current.choose('k1'))
  rerender(next)
  expect(result.current).toMatchObject({checkins: [], chosenId: null})

  rerender('c1')
  const late = answers.at(-1)!
  rerender(next)
  await act(async () => late([{id: 'k1'}]))
  expect(result.current.checkins).toEqual([])
})
