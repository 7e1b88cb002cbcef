import {keyValueStore} from '@/platform/device/keyValueStore'
import {secureStorage} from './secureStorage'

const HALF_HOUR = 1_800_000

afterEach(() => jest.useRealTimers())

it('forgets only the sign-in when it is cleared', async () => {
  await secureStorage.setTokens('a', 'r')
  await secureStorage.skipCommentPublicConfirm()
  await secureStorage.setDeviceLang('ar')
  await secureStorage.setThemeMode('dark')
  await secureStorage.clear()
  expect([await secureStorage.getAccessToken(), await secureStorage.getRefreshToken()]).toEqual([null, null])
  expect(await secureStorage.isCommentPublicConfirmSkipped()).toBe(false)
  expect([await secureStorage.getDeviceLang(), await secureStorage.getThemeMode()]).toEqual(['ar', 'dark'])
})

it.each([
  [HALF_HOUR, 'https://crm.example.com/leads/1'],
  [HALF_HOUR + 1, null],
])('gives a link that is %i ms old once at most', async (age, taken) => {
  jest.useFakeTimers({now: 1_000_000})
  await secureStorage.setPendingDeepLink('https://crm.example.com/leads/1')
  jest.setSystemTime(1_000_000 + age)
  expect(await secureStorage.takePendingDeepLink(HALF_HOUR)).toBe(taken)
  expect(await secureStorage.takePendingDeepLink(HALF_HOUR)).toBeNull()
})

it.each(['{"url":"https://x.example","savedAt":"now"}', 'null', '{broken'])('drops the stored link %s', async text => {
  await keyValueStore.set('dv.pendingDeepLink', text)
  expect(await secureStorage.takePendingDeepLink(HALF_HOUR)).toBeNull()
  expect(await keyValueStore.get('dv.pendingDeepLink')).toBeNull()
})

it('counts recordings from one, also after a count that is no number', async () => {
  expect(await secureStorage.incrementVoiceRecordingSeq()).toBe(1)
  expect(await secureStorage.incrementVoiceRecordingSeq()).toBe(2)
  await keyValueStore.set('dv.voiceRecordingSeq', 'many')
  expect(await secureStorage.incrementVoiceRecordingSeq()).toBe(1)
})

it('reads what is not valid as absent', async () => {
  await keyValueStore.set('dv.scheduleView', '{broken')
  await keyValueStore.set('dv.inboxAutoTranslate', 'true')
  expect(await secureStorage.getScheduleView()).toBeNull()
  expect(await secureStorage.isInboxAutoTranslate()).toBe(false)
})
