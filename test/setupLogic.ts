/** Native modules that logic reaches through adapters; in plain Node they have nothing to stand on. */
jest.mock('@/platform/deviceLocale', () => ({deviceLanguages: () => ['en'], deviceTimeZone: () => null}))
jest.mock('react-native', () => ({
  I18nManager: {isRTL: false, allowRTL: () => undefined, forceRTL: () => undefined},
  Platform: {OS: 'android'},
}))
