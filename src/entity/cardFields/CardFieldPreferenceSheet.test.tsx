import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {useAuthStore} from '@/core/identity/authStore'
import type {DvSortableListProps} from '@/design/lists/DvSortableList'
import {CardFieldPreferenceSheet} from './CardFieldPreferenceSheet'

/** Dragging takes a finger; here the rows only stand there. */
jest.mock('@/design/lists/DvSortableList', () => {
  const {createElement, Fragment} = jest.requireActual<typeof import('react')>('react')
  return {
    DvSortableList: ({order, renderRow}: DvSortableListProps) =>
      order.map(key => createElement(Fragment, {key}, renderRow(key))),
  }
})

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

it('has nothing to save before the stored choice is known', async () => {
  useAuthStore.setState({user: {id: 'sara', tenantId: 't1', name: 'Sara', email: ''}, isAuthenticated: true})
  const reload = jest.fn(async () => null)
  const sheet = (isKnown: boolean) => (
    <PaperProvider>
      <CardFieldPreferenceSheet visible onClose={jest.fn()} entityType="customers" currentKeys={['phone']} stored={{isKnown, reload}} onSave={jest.fn()} />
    </PaperProvider>
  )
  const {rerender} = render(sheet(false))
  await act(async () => jest.advanceTimersByTime(300))
  expect(screen.getByRole('button', {name: 'Save'})).toBeDisabled()
  await act(async () => fireEvent.press(screen.getByRole('button', {name: 'Retry'})))
  expect(reload).toHaveBeenCalledTimes(2)
  rerender(sheet(true))
  expect(screen.getByRole('switch', {name: 'Phone'})).toBeChecked()
  expect(screen.getByRole('button', {name: 'Save'})).toBeEnabled()
})

it('takes no other choice while one is being saved, and goes on from it when that fails', async () => {
  let fail = (_: Error) => {}
  const onSave = jest.fn(() => new Promise((_, reject) => (fail = reject)))
  render(
    <PaperProvider>
      <CardFieldPreferenceSheet visible onClose={jest.fn()} entityType="customers" currentKeys={['phone']} onSave={onSave} />
    </PaperProvider>,
  )
  // A sheet that has just come takes no taps.
  act(() => jest.advanceTimersByTime(300))
  const press = (role: 'button' | 'switch', name: string) => fireEvent.press(screen.getByRole(role, {name}))
  press('button', 'Save')
  press('switch', 'Email')
  await act(async () => fail(new Error('No network')))
  press('switch', 'Tags')
  press('button', 'Save')
  expect(onSave.mock.calls).toEqual([[['phone']], [['phone', 'tags']]])
})
