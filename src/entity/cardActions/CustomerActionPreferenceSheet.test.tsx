import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {useToastStore} from '@/core/feedback/toastStore'
import {DvSortableList} from '@/design/lists/DvSortableList'
import {CustomerActionPreferenceSheet} from './CustomerActionPreferenceSheet'

/** Dragging takes a finger; here a test says where the rows were dropped. */
jest.mock('@/design/lists/DvSortableList', () => ({DvSortableList: () => null}))

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

const POOL = ['claimFromPublicSea', 'assignFromPublicSea']
const list = () => screen.UNSAFE_getByType(DvSortableList).props
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', {name})))
const toast = () => useToastStore.getState().message

function open(currentOrder: string[] | null) {
  const [onSave, onClose] = [jest.fn(async () => {}), jest.fn()]
  render(
    <PaperProvider>
      <CustomerActionPreferenceSheet visible entityType="lead" {...{currentOrder, onSave, onClose}} />
    </PaperProvider>,
  )
  // A sheet that has just come takes no taps.
  act(() => jest.advanceTimersByTime(300))
  return {onSave, onClose}
}

it('shows each action once, those of the pool first, and stays open until that is saved', async () => {
  const {onSave, onClose} = open(['editLead', 'gone', 'editLead', 'assignFromPublicSea'])
  onSave.mockRejectedValueOnce(new Error('No network'))
  await press('Save')
  expect([toast(), onClose.mock.calls.length]).toEqual(['Failed to save preferences, please retry', 0])
  await press('Save')
  const others = 'writeFollowup convertToCustomer viewFollowupHistory transferOwner releaseToPublicSea deleteLead'
  expect(onSave).toHaveBeenLastCalledWith({
    actionOrder: [...POOL, 'editLead', ...others.split(' ')],
    primaryAction: 'editLead',
  })
  expect(onClose).toHaveBeenCalled()
})

it('does not save a destructive action as the button', async () => {
  const {onSave} = open(['deleteLead'])
  await press('Save')
  expect(toast()).toMatch(/^Destructive actions cannot/)
  expect(onSave).not.toHaveBeenCalled()
})

it('leaves a row of the pool at its default place after Reset, until the next drop', async () => {
  open(['editLead'])
  await press('Reset to default')
  expect(list().order.indexOf('assignFromPublicSea')).toBe(6)
  act(() => list().onReorder(list().order))
  expect(list().order.slice(0, 3)).toEqual([...POOL, 'writeFollowup'])
})
