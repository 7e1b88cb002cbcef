import {act, renderHook} from '@testing-library/react-native'
import {setTelemetrySink} from '@/core/feedback/telemetry'
import {useAuthStore} from '@/core/identity/authStore'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {useCustomerActions} from './useCustomerActions'

jest.mock('@/entity/cardActions/cardActionPreferenceService', () => ({getCardActionPreference: async () => null}))

const events = jest.fn()
setTelemetrySink((_, name, props) => events(name, props))
beforeEach(() => events.mockClear())

async function open(customers: string[]) {
  const role = {id: 'r1', permissions: {operations: {customers}}}
  useAuthStore.setState({user: {id: 'u1', name: 'Layla', email: '', role}, isAuthenticated: true})
  const hook = renderHook((ids: string[]) => useCustomerActions(ids.map(id => ({id})), 'my', {refreshQuietly: jest.fn(), reload: jest.fn()}), {
    initialProps: ['c1'],
  })
  await act(async () => {})
  return hook
}

it('opens nothing for a held card without actions', async () => {
  const {result} = await open([])
  result.current.cardProps.onLongPress({id: 'c1'})
  expect(useConfirmSheetStore.getState().state.kind).toBe('idle')
  expect(events).not.toHaveBeenCalled()
})

it('runs an action only while its customer is in the list', async () => {
  const {result, rerender} = await open(['update'])
  result.current.cardProps.onLongPress({id: 'c1'})
  const menu = useConfirmSheetStore.getState().state
  const addTag = () => act(() => void (menu.kind === 'action' && menu.actions.find(({key}) => key === 'addTag')?.onPress()))
  rerender([])
  addTag()
  expect(result.current.sheets.host.subject).toBeNull()
  rerender(['c1'])
  addTag()
  expect(result.current.sheets.host.subject).toEqual({id: 'c1'})
  expect(result.current.sheets.host.propsOf('tags').visible).toBe(true)
  expect(events.mock.calls).toEqual([
    ['card.longpress.open', {entityType: 'customer', scope: 'my'}],
    ['card.action.click', {actionKey: 'addTag', scope: 'my', entityType: 'customer', position: 'longpress'}],
  ])
})
