import {readSettings} from './settings'

it.each([
  ['crm.example.com', null, 'https://crm.example.com/api'],
  ['crm.example.com:8443', 'http://localhost:4000', 'https://crm.example.com:8443/api'],
  ['localhost:4000', null, 'http://localhost:4000/api'],
  ['127.0.0.1', null, 'http://127.0.0.1/api'],
  ['[::1]:4000', null, 'http://[::1]:4000/api'],
  ['localhost.example.com', null, 'https://localhost.example.com/api'],
  [undefined, 'http://10.0.0.5:4000', 'http://10.0.0.5:4000/api'],
])('finds the API of host %p on a page of %p', (apiHost, pageOrigin, apiBaseUrl) => {
  expect(readSettings({apiHost}, pageOrigin).apiBaseUrl).toBe(apiBaseUrl)
})

it.each([undefined, 'https://crm.example.com', 'crm.example.com/api', 'user@crm.example.com', 'crm example'])(
  'says what is wrong with the host %p',
  apiHost => expect(() => readSettings({apiHost}, null)).toThrow('EXPO_PUBLIC_API_HOST must be'),
)

it('takes the map boundaries from the API server unless another origin is set', () => {
  expect(readSettings({apiHost: 'crm.example.com'}, null).webOrigin).toBe('https://crm.example.com')
  expect(readSettings({apiHost: 'a.example', webOrigin: 'https://b.example/'}, null).webOrigin).toBe('https://b.example')
})
