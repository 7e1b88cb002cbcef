import {useToastStore} from '@/core/feedback/toastStore'
import {overTheAir} from '@/platform/updates/overTheAir'
import {restart} from '@/platform/updates/restart'
import {applyOtaUpdate} from './applyOtaUpdate'
import {checkOtaUpdate, recheckOtaUpdate} from './checkOtaUpdate'
import {useOtaUpdateStore} from './useOtaUpdateStore'

jest.mock('@/platform/updates/overTheAir', () => ({
  overTheAir: {isEnabled: jest.fn(), findUpdate: jest.fn(), fetchUpdate: jest.fn()},
}))
jest.mock('@/platform/updates/restart', () => ({restart: jest.fn()}))

const service = jest.mocked(overTheAir)
const state = () => useOtaUpdateStore.getState()
const shownToast = () => {
  const {visible, message} = useToastStore.getState()
  return visible ? message : null
}
const NOW = Date.parse('2026-03-01T08:00:00Z')
const MINUTE = 60_000

beforeEach(() => {
  jest.resetAllMocks()
  jest.useFakeTimers({now: NOW})
  jest.spyOn(console, 'warn').mockImplementation(() => undefined)
  service.isEnabled.mockReturnValue(true)
  service.findUpdate.mockResolvedValue(null)
  useOtaUpdateStore.setState(useOtaUpdateStore.getInitialState())
  useToastStore.getState().hide()
})

const outcomes: [what: string, prepare: () => void, message: string][] = [
  ['there is no update service', () => service.isEnabled.mockReturnValue(false), 'Hot updates are not available in development'],
  ['the code is the newest', () => undefined, "You're on the latest version"],
  ['the check fails', () => service.findUpdate.mockRejectedValue(new Error('offline')), 'Update check failed'],
]

it.each(outcomes)('tells only who asked that %s', async (_, prepare, message) => {
  prepare()
  await checkOtaUpdate()
  expect(shownToast()).toBeNull()
  await checkOtaUpdate(false)
  expect(shownToast()).toBe(message)
  expect(state()).toMatchObject({visible: false, checking: false})
})

it('offers an update, and again without a check after it was put away', async () => {
  service.findUpdate.mockResolvedValue({createdAt: '2026-02-28T10:00:00Z'})
  await checkOtaUpdate()
  expect(state()).toMatchObject({visible: true, available: true, info: {createdAt: '2026-02-28T10:00:00Z'}, lastCheckedAt: NOW})
  state().hide()
  expect(state()).toMatchObject({visible: false, available: true})
  state().reopen()
  expect(state().visible).toBe(true)
})

it('takes the time of the check for an update without one', async () => {
  service.findUpdate.mockResolvedValue({})
  await checkOtaUpdate()
  expect(state().info).toEqual({createdAt: '2026-03-01T08:00:00.000Z'})
})

it.each(['checking', 'downloading', 'visible'])('stays mute while the store is %s', async busy => {
  useOtaUpdateStore.setState({[busy]: true})
  await checkOtaUpdate(false)
  expect(service.findUpdate).not.toHaveBeenCalled()
  expect(shownToast()).toBeNull()
})

it('leaves an update alone that was started while the check ran', async () => {
  service.findUpdate.mockImplementation(async () => {
    useOtaUpdateStore.setState({visible: true, downloading: true})
    return {}
  })
  await checkOtaUpdate()
  expect(state()).toMatchObject({downloading: true, checking: false, lastCheckedAt: NOW})
})

it('checks again in the foreground: at once after a failure, half an hour after a success', async () => {
  service.findUpdate.mockRejectedValueOnce(new Error('offline'))
  await checkOtaUpdate()
  await recheckOtaUpdate()
  expect(service.findUpdate).toHaveBeenCalledTimes(2)
  jest.setSystemTime(NOW + 30 * MINUTE - 1)
  await recheckOtaUpdate()
  expect(service.findUpdate).toHaveBeenCalledTimes(2)
  jest.setSystemTime(NOW + 30 * MINUTE)
  await recheckOtaUpdate()
  expect(service.findUpdate).toHaveBeenCalledTimes(3)
})

it('fetches the update once and restarts with it', async () => {
  await Promise.all([applyOtaUpdate(), applyOtaUpdate()])
  expect(service.fetchUpdate).toHaveBeenCalledTimes(1)
  expect(restart).toHaveBeenCalledTimes(1)
})

it('says that an update failed, and lets the person try again', async () => {
  service.fetchUpdate.mockRejectedValue(new Error('Connection reset'))
  await applyOtaUpdate()
  expect(state()).toMatchObject({error: 'Download failed', downloading: false})
  expect(restart).not.toHaveBeenCalled()
})
