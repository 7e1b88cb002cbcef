/** Native modules that logic reaches through adapters; in plain Node they have nothing to stand on. */
jest.mock('@/platform/deviceLocale', () => ({deviceLanguages: () => ['en'], deviceTimeZone: () => null}))
