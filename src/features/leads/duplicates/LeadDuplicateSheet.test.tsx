import {drawSheet} from '../../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {useConfirmSheetStore, type ConfirmRequest} from '@/design/sheets/confirmSheet'
import {flattenLead} from '@/features/leads/leadService'
import {LeadDuplicateSheet} from './LeadDuplicateSheet'

const primary = flattenLead({id: 'l2028', metadata: {name: 'Ingrid'}})
const duplicates = [{id: 'l2029', phone: '555'}, {id: 'l2030'}]
const buttons = () => screen.getAllByRole('button', {name: 'Merge'})

function ask(row: number) {
  fireEvent.press(buttons()[row]!)
  return useConfirmSheetStore.getState().state as ConfirmRequest
}

it('asks first, is locked while it merges, and can try again after a failure', async () => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  const onMerged = jest.fn()
  drawSheet(<LeadDuplicateSheet visible primaryLead={primary} duplicates={duplicates} onClose={jest.fn()} onMerged={onMerged} />)
  await screen.findByText('555')
  expect(ask(0).body).toContain('“555” into “Ingrid”')
  expect(ask(1).body).toContain('“l2030” into “Ingrid”')
  expect(control.requests('/leads/merge/v2')).toEqual([])

  control.failNext('/leads/merge/v2', {status: 409, body: {message: 'Too late.'}})
  const refused = ask(1)
  act(() => void refused.onConfirm())
  expect(buttons()[0]).toBeDisabled()
  expect(screen.queryAllByRole('button', {name: 'Close'})).toHaveLength(0)
  await waitFor(() => expect(buttons()[0]).toBeEnabled())
  expect(useToastStore.getState()).toMatchObject({message: 'Too late.', kind: 'error'})
  expect(onMerged).not.toHaveBeenCalled()

  const again = ask(1)
  await act(async () => again.onConfirm())
  expect(JSON.parse(control.requests('/leads/merge/v2')[1]!.body)).toEqual({primaryId: 'l2028', secondaryId: 'l2030'})
  expect(onMerged).toHaveBeenCalledTimes(1)
})
