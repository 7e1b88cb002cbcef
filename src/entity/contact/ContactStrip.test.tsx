import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {Linking} from 'react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {ContactStrip} from './ContactStrip'

const CONTACT = {phone: ' +971 50 123 ', email: 'a@b.example', whatsapp: '+971 50-123', address: 'Deira, 7 号'}
const canOpen = jest.spyOn(Linking, 'canOpenURL')
const open = jest.spyOn(Linking, 'openURL')
const press = (name: string | RegExp) => act(async () => void fireEvent.press(screen.getByRole('button', {name})))

beforeEach(() => {
  canOpen.mockReset().mockResolvedValue(true)
  open.mockReset().mockResolvedValue(true)
  useToastStore.setState({message: ''})
})

test.each([
  [/^Call/, CONTACT, 'tel:+971 50 123'],
  ['Open Email', CONTACT, 'mailto:a@b.example'],
  ['Open Email', {email: 'a@b.example?bcc=c@d.example'}, 'mailto:a@b.example%3Fbcc=c@d.example'],
  ['Open WhatsApp', CONTACT, 'https://wa.me/97150123'],
  ['Open Map', CONTACT, 'https://maps.google.com/?q=Deira%2C%207%20%E5%8F%B7'],
])('%s opens its link', async (name, contact, link) => {
  render(<ContactStrip contact={contact} />)
  await press(name)
  expect(open.mock.calls).toEqual([[link]])
})

test.each(['No phone', 'No email', 'No WhatsApp', 'No address'])('a grey button says "%s"', async message => {
  render(<ContactStrip contact={{phone: '  '}} />)
  await press(message)
  expect(useToastStore.getState()).toMatchObject({message, kind: 'info'})
  expect(open).not.toHaveBeenCalled()
})

test.each([
  ['no app takes the link', () => canOpen.mockResolvedValue(false)],
  ['asking fails', () => canOpen.mockRejectedValue(new Error('No'))],
  ['opening fails', () => open.mockRejectedValue(new Error('No'))],
])('shows the number when %s', async (_, arrange) => {
  arrange()
  render(<ContactStrip contact={CONTACT} />)
  await press(/^Call/)
  expect(useToastStore.getState()).toMatchObject({message: 'Call +971 50 123', kind: 'info'})
})
