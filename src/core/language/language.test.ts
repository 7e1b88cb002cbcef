import type {CurrentUser} from '@/core/identity/currentUser'

/** Android's own memory of the direction: what is asked in one run holds from the next start on. */
const mockAndroid = {forced: false}
const mockDevice = {language: 'en', store: new Map<string, string>()}

jest.mock('react-native', () => ({
  I18nManager: {
    isRTL: mockAndroid.forced,
    allowRTL: () => undefined,
    forceRTL: (rtl: boolean) => void (mockAndroid.forced = rtl),
  },
}))
jest.mock('@/platform/device/deviceLocale', () => ({deviceLanguages: () => [mockDevice.language, 'zh']}))
jest.mock('@/platform/device/keyValueStore', () => ({
  keyValueStore: {
    get: async (key: string) => mockDevice.store.get(key) ?? null,
    set: async (key: string, value: string) => void mockDevice.store.set(key, value),
  },
}))

/** A fresh run of the app, with what its root layout does about the language. */
async function start() {
  jest.resetModules()
  const {i18n} = require('./i18n') as typeof import('@/core/language/i18n')
  const language = require('./language') as typeof import('@/core/language/language')
  language.syncLayoutDirection(i18n.language)
  await language.hydrateDeviceLang()
  return {i18n, ...language, runsRTL: () => require('@/platform/screen/direction').isRunningRTL() as boolean}
}

beforeEach(() => {
  mockAndroid.forced = false
  mockDevice.language = 'en'
  mockDevice.store.clear()
})

it.each([
  ['en', 'en'],
  ['vi', 'vi'],
  ['fr', 'en'],
])('a device in "%s" starts in "%s"; its second language is not asked', async (code, expected) => {
  mockDevice.language = code
  expect((await start()).i18n.language).toBe(expected)
})

it('keeps Arabic right to left at every start of an English phone', async () => {
  const first = await start()
  expect(first.rtlBoundaryCrossed('ar')).toBe(true)
  await first.setDeviceLanguage('ar')
  expect(first.runsRTL()).toBe(false)
  for (let restart = 0; restart < 3; restart++) {
    const next = await start()
    expect([next.i18n.language, next.runsRTL(), next.rtlBoundaryCrossed('ar')]).toEqual(['ar', true, false])
  }
})

it.each([
  ['an English phone', 'en', ['ar', 'en'], false],
  ['an English phone', 'en', ['ar', 'en', 'ar'], true],
  ['an Arabic phone', 'ar', ['en'], false],
  ['an Arabic phone', 'ar', ['vi', 'ar'], true],
] as const)('the last choice of one run decides the next start: %s (%s), then %j', async (_, phone, choices, rtl) => {
  mockDevice.language = phone
  const run = await start()
  for (const choice of choices) await run.setDeviceLanguage(choice)
  expect((await start()).runsRTL()).toBe(rtl)
  expect((await start()).runsRTL()).toBe(rtl)
})

it.each([
  [undefined, undefined, 'en'],
  ['vi', 'zh', 'vi'],
  ['fr', 'vi', 'vi'],
  [null, 'xx', 'en'],
])('a person who prefers %s in a workspace of %s reads %s', async (preferredLanguage, primaryLanguage, expected) => {
  const {applyUserLocale, setDeviceLanguage, i18n} = await start()
  await setDeviceLanguage('ar')
  const user = {preferredLanguage, tenant: {primaryLanguage}} as CurrentUser
  expect(await applyUserLocale(user)).toBe(expected)
  expect(i18n.language).toBe(expected)
})

it('starts in the device language when the stored one is of no use', async () => {
  mockDevice.store.set('dv.deviceLang', 'fr')
  expect((await start()).i18n.language).toBe('en')
})
