import {act, renderHook} from '@testing-library/react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import type {CustomerListScope} from '@/features/customers/customerService'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useLeadBatchSelection} from './useLeadBatchSelection'

const DELETE = 'POST /leads/batch-delete-v2'

async function selectAll(scope: CustomerListScope) {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  const list = {refreshQuietly: jest.fn(), reload: jest.fn()}
  const hook = renderHook((ids: string[]) => useLeadBatchSelection(ids.map(id => ({id})), scope, list), {
    initialProps: ['a', 'b'],
  })
  act(() => hook.result.current.enterSelection())
  act(() => hook.result.current.toggleSelectAll())
  const remove = () =>
    act(async () => {
      hook.result.current.batchActions.find(({key}) => key === 'delete')?.onPress()
      const question = useConfirmSheetStore.getState().state
      if (question.kind === 'confirm') await question.onConfirm()
    })
  return {...hook, control, list, remove}
}

test('a lead that has left the list is no longer ticked, also when it comes back', async () => {
  const {result, rerender} = await selectAll('my')
  rerender(['b', 'c'])
  rerender(['a', 'b'])
  expect(result.current).toMatchObject({selectedIdList: ['b'], allSelected: false})
})

test.each<[CustomerListScope, string[], string]>([
  ['my', ['Release to Pool', 'Delete'], 'my'],
  ['assigned', ['Release to Pool', 'Delete'], 'all'],
  ['publicSea', ['Claim', 'Assign', 'Delete'], 'all'],
])('%s offers %j and deletes in "%s"; a failure keeps the selection', async (scope, labels, sent) => {
  const {result, control, list, remove} = await selectAll(scope)
  expect(result.current.batchActions.map(({label}) => label)).toEqual(labels)
  control.failNext(DELETE)
  await remove()
  expect(result.current).toMatchObject({selectionMode: true, selectedIdList: ['a', 'b']})
  expect(list.refreshQuietly).not.toHaveBeenCalled()

  control.failNext(DELETE, {status: 200, body: {code: 0, data: {}}})
  await remove()
  expect(JSON.parse(control.requests(DELETE)[1]?.body ?? '')).toEqual({ids: ['a', 'b'], scope: sent})
  expect(useToastStore.getState().message).toBe('Done — 2 processed')
  expect(result.current.selectionMode).toBe(false)
  expect(list.refreshQuietly).toHaveBeenCalledTimes(1)
})

test.each([
  [{deleted: 0}, 200, 'Action failed, please retry', 'error', true],
  [{deleted: 1}, 200, 'Done — 1 processed', 'warning', false],
  [{}, 409, 'A colleague was quicker.', 'error', true],
])('a batch that is answered with %j (%s) reads "%s"', async (data, status, message, kind, keepsSelection) => {
  const {result, control, remove} = await selectAll('my')
  control.failNext(DELETE, {status, body: status === 200 ? {code: 0, data} : {message}})
  await remove()
  expect(useToastStore.getState()).toMatchObject({message, kind})
  expect(result.current.selectedIdList).toEqual(keepsSelection ? ['a', 'b'] : [])
})
