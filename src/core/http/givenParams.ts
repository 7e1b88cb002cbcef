import type {CallOptions} from './apiClient'

type Params = NonNullable<CallOptions['params']>

/** The parameters that say something: an empty text and `false` don't, 0 does. */
export const givenParams = (wanted: Record<string, string | number | false | undefined>): Params =>
  Object.fromEntries(Object.entries(wanted).filter(([, value]) => value || value === 0)) as Params
