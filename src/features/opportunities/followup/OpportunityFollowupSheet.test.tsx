import {drawSheet, tap} from '../../../../test/drawSheet'
import {fireEvent, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {OpportunityFollowupSheet} from './OpportunityFollowupSheet'

it('sends a visit without a check-in, and a field "status" as any other', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const data = [
    {key: 'method', type: 'select', label: {en: 'Method'}, options: [{value: 'visit', label: {en: 'Visit'}}]},
    {key: 'status', type: 'text', label: {en: 'Mood'}},
  ]
  control.failNext('/field-config/followup/opportunities', {status: 200, body: {code: 0, data}})
  drawSheet(<OpportunityFollowupSheet visible opportunityId="o3001" onClose={jest.fn()} onSuccess={jest.fn()} />)
  fireEvent.changeText(await screen.findByLabelText('Mood'), 'Keen')
  await tap('button', 'Confirm')
  const sent = () => control.requests('POST /followups').map(({body}) => JSON.parse(body))
  const values = {method: 'visit', content: '', result: null, nextFollowAt: null, metadata: {status: 'Keen'}}
  await waitFor(() => expect(sent()).toEqual([{entityType: 'opportunities', entityId: 'o3001', ...values}]))
})
