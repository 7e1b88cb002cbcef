import {act, renderHook} from '@testing-library/react-native'

import {ApiError} from '@/core/http/ApiError'
import {setTelemetrySink} from './telemetry'
import {useToastStore} from './toastStore'
import {useAction} from './useAction'

it('runs once for two quick taps, and again when it has ended', async () => {
  let finish = () => {}
  const run = jest.fn((_id: string) => new Promise<void>(resolve => (finish = resolve)))
  const {result} = renderHook(() => useAction('lead.save', run))
  const tap = () => act(async () => void result.current[0]('L1'))
  await act(async () => {
    void result.current[0]('L1')
    void result.current[0]('L1')
  })
  expect(run.mock.calls).toEqual([['L1']])
  expect(result.current[1]).toBe(true)
  await act(async () => finish())
  expect(result.current[1]).toBe(false)
  await tap()
  expect(run).toHaveBeenCalledTimes(2)
})

const business = {kind: 'business', friendlyMessage: 'Name is taken.'} as const

it.each([
  ['an error of our own', new TypeError('x is undefined'), 'Action failed, please retry'],
  ['a silent call', new ApiError(business), 'Name is taken.'],
  ['a call that has shown its toast', new ApiError({...business, toastDone: true}), undefined],
])('records and shows the failure of %s', async (_, error, message) => {
  const sink = jest.fn()
  setTelemetrySink(sink)
  const shown = useToastStore.getState().shown
  const {result} = renderHook(() => useAction('lead.save', () => Promise.reject(error)))
  await act(() => result.current[0]())
  expect(result.current[1]).toBe(false)
  expect(sink).toHaveBeenCalledWith('error', error.message, {scope: 'lead.save'})
  expect(useToastStore.getState().shown - shown).toBe(message ? 1 : 0)
  if (message) expect(useToastStore.getState().message).toBe(message)
})

it('shows the words that it was given for a failure, also after the toast of the call', async () => {
  const sink = jest.fn()
  setTelemetrySink(sink)
  const failing = () => Promise.reject(new ApiError({...business, toastDone: true}))
  const {result} = renderHook(() =>
    useAction('cardFields.save', failing, {message: 'Could not save', context: {entityType: 'leads'}}),
  )
  await act(() => result.current[0]())
  expect(sink).toHaveBeenCalledWith('error', 'Name is taken.', {scope: 'cardFields.save', entityType: 'leads'})
  expect(useToastStore.getState()).toMatchObject({message: 'Could not save', kind: 'error'})
})

it('takes its message of a failure away when it is tried again, and no other', async () => {
  const {result} = renderHook(() => useAction('lead.save', () => Promise.reject(new Error())))
  const another = renderHook(() => useAction('lead.delete', () => new Promise(() => {})))
  await act(() => result.current[0]())
  act(() => void another.result.current[0]())
  expect(useToastStore.getState().visible).toBe(true)
  act(() => void result.current[0]())
  expect(useToastStore.getState().visible).toBe(false)
  await act(async () => {})
  expect(useToastStore.getState().visible).toBe(true)
})
