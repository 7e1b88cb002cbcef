import {createTenantCache, resetTenantCaches} from './tenantCache'

const TTL = 300_000

beforeEach(() => {
  jest.useFakeTimers({now: 0})
  resetTenantCaches('marina')
})
afterEach(() => {
  jest.useRealTimers()
  resetTenantCaches(null)
})

/** A load that ends when the test says so. */
function heldLoad<Value>() {
  let finish = (_value: Value) => {}
  const loader = jest.fn(() => new Promise<Value>(resolve => (finish = resolve)))
  return {loader, finish: (value: Value) => finish(value)}
}

it('shares one load, and keeps its answer, even null, until it is too old', async () => {
  const cache = createTenantCache<string | null>(TTL)
  const loader = jest.fn(async () => null)
  expect(await Promise.all([cache.dedupe(loader), cache.dedupe(loader)])).toEqual([null, null])
  jest.setSystemTime(TTL - 1)
  await cache.dedupe(loader)
  expect(loader).toHaveBeenCalledTimes(1)
  jest.setSystemTime(TTL)
  expect(cache.get()).toBeUndefined()
  await cache.dedupe(loader)
  expect(loader).toHaveBeenCalledTimes(2)
})

it('keeps no failure', async () => {
  const cache = createTenantCache<string>(TTL)
  await expect(cache.dedupe(() => Promise.reject(new Error('down')))).rejects.toThrow('down')
  expect(await cache.dedupe(async () => 'up')).toBe('up')
})

it('keeps the newer answer when a forced load overtakes an older one', async () => {
  const cache = createTenantCache<string>(TTL)
  const old = heldLoad<string>()
  const waiting = cache.dedupe(old.loader)
  await cache.dedupe(async () => 'new', {force: true})
  old.finish('old')
  expect(await waiting).toBe('old')
  expect(cache.get()).toBe('new')
})

it('forgets everything when the workspace changes, and only then', () => {
  const cache = createTenantCache<string>(TTL)
  cache.set('Dubai')
  expect(resetTenantCaches('marina')).toBe(false)
  expect(cache.get()).toBe('Dubai')
  expect(resetTenantCaches('lotus')).toBe(true)
  expect(cache.get()).toBeUndefined()
})

it('never shows one workspace the answer that another has asked for', async () => {
  const cache = createTenantCache<string>(TTL)
  const old = heldLoad<string>()
  const waiting = cache.dedupe(old.loader)
  resetTenantCaches('lotus')
  old.finish('Dubai')
  expect(await waiting).toBe('Dubai')
  expect(cache.get()).toBeUndefined()
  expect(await cache.dedupe(async () => 'Saigon')).toBe('Saigon')
})
