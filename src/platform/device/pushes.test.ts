import {addNotificationResponseReceivedListener, getLastNotificationResponse} from 'expo-notifications'

jest.mock('expo-device', () => ({}))
jest.mock('expo-notifications', () => ({
  setNotificationHandler: () => undefined,
  addNotificationResponseReceivedListener: jest.fn(() => ({remove: () => undefined})),
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: () => undefined,
}))

const tapOn = (identifier: string) =>
  ({notification: {date: 7, request: {identifier, content: {data: {entityId: identifier}}}}}) as never

/** Starts the app, by a tap on `opened`; Android tells of that one twice. Gives what the taps of the run open. */
async function run(opened: string, ...tapped: string[]) {
  const onTap = jest.fn()
  jest.mocked(getLastNotificationResponse).mockReturnValue(tapOn(opened))
  await jest.isolateModulesAsync(async () => {
    const {pushes} = require('./pushes') as typeof import('./pushes')
    pushes.listen(onTap)
    for (const message of [opened, ...tapped]) {
      jest.mocked(addNotificationResponseReceivedListener).mock.lastCall?.[0](tapOn(message))
      await new Promise(resolve => setTimeout(resolve, 1))
    }
  })
  return onTap.mock.calls.map(([{entityId}]) => entityId)
}

it('opens a tapped message once, also when Android ends the app and starts it anew with the same one', async () => {
  const store = new Map<string, string>()
  jest.doMock('./keyValueStore', () => ({
    keyValueStore: {get: async (key: string) => store.get(key) ?? null, set: async (key: string, text: string) => void store.set(key, text)},
  }))
  expect(await run('l1', 'l2')).toEqual(['l1', 'l2'])
  expect(await run('l1', 'l3')).toEqual(['l3'])
})
