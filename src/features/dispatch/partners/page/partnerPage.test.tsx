import {drawSheet} from '../../../../../test/drawSheet'
import {fireEvent, screen, waitFor} from '@testing-library/react-native'
import {useLocalSearchParams} from 'expo-router'
import {Linking} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {connectSampleServer, signIn} from '../../../../../test/sampleClient'
import {partnerActions} from './partnerActions'
import {PartnerDetailScreen} from './PartnerDetailScreen'

jest.mock('expo-router', () => ({Stack: {Screen: () => null}, useLocalSearchParams: jest.fn(), useRoute: () => ({name: 'partners'})}))

const BASE = '/provider/provider-falcon/partnerships'
const METRICS = {frame: {x: 0, y: 0, width: 390, height: 800}, insets: {top: 0, left: 0, right: 0, bottom: 0}}

function pageOf(id: string) {
  jest.mocked(useLocalSearchParams).mockReturnValue({id})
  return (
    <SafeAreaProvider initialMetrics={METRICS}>
      <PartnerDetailScreen />
    </SafeAreaProvider>
  )
}

it.each([
  ['pending', true, true, ['edit', 'approve', 'terminate']],
  ['suspended', true, false, ['edit', 'resume', 'terminate']],
  ['terminated', true, false, ['edit']],
  ['terminated', false, true, ['delete']],
  ['archived', true, true, ['edit']],
  ['active', false, true, []],
])('offers for "%s", with update %s and delete %s: %j', (status, canUpdate, canDelete, actions) => {
  expect(partnerActions(status, {canUpdate, canDelete})).toEqual(actions)
})

it('forgets the former partner and its bar when the id changes', async () => {
  connectSampleServer()
  await signIn('omar@orvix.demo')
  const {rerender} = drawSheet(pageOf('partner-2'))
  await screen.findByRole('button', {name: 'Suspend'})
  rerender(pageOf('gone'))
  await screen.findByText('Failed to load')
  expect(screen.queryAllByText(/Suspend|Al Noor/).length).toBe(0)
})

it('shows what a thin record has', async () => {
  const {control} = connectSampleServer()
  await signIn('omar@orvix.demo')
  const data = {id: 'p', status: 'archived', yearsInBusiness: 0, signedAt: 'soon', partnerCityIds: ['x', 'y'], currentQuotas: [{id: 'q'}]}
  control.failNext(`${BASE}/p`, {status: 200, body: {code: 0, data}})
  drawSheet(pageOf('p'))
  for (const text of ['archived', 'Unbound', 'x · y', '0 / 0 available', 'Paused']) await screen.findByText(text)
  // The three counters and the year.
  expect(screen.getAllByText('0').length).toBe(4)
})

it('opens the map at the point that was picked, not at its text', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const {control} = connectSampleServer()
  await signIn('omar@orvix.demo')
  const data = {id: 'p', metadata: {address: {country: 'ae', detail: 'Shop 4', lat: 25.2, lng: 55.27}}}
  control.failNext(`${BASE}/p`, {status: 200, body: {code: 0, data}})
  drawSheet(pageOf('p'))
  fireEvent.press(await screen.findByRole('button', {name: 'Open Map'}))
  await waitFor(() => expect(open).toHaveBeenCalledWith('https://maps.google.com/?q=25.2%2C55.27'))
})
