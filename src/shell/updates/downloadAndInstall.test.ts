import {onBeforeRestart} from '@/core/device/beforeRestart'
import {packageInstaller} from '@/platform/updates/packageInstaller'
import {downloadAndInstall} from './downloadAndInstall'
import {useUpdateStore} from './useUpdateStore'

jest.mock('@/platform/updates/packageInstaller', () => ({
  packageInstaller: {isAllowed: jest.fn(), exists: jest.fn(), download: jest.fn(), launchInstaller: jest.fn()},
}))

const phone = jest.mocked(packageInstaller)
const info = {versionCode: 2, versionName: '2', minVersionCode: 1, forceUpdate: true, updateLog: '', downloadUrl: ''}
const state = () => useUpdateStore.getState()

let packages = 0
const newPackage = () => `https://files.test/${++packages}.apk`

beforeEach(() => {
  jest.resetAllMocks()
  jest.spyOn(console, 'warn').mockImplementation(() => undefined)
  phone.isAllowed.mockResolvedValue(true)
  phone.exists.mockReturnValue(true)
  phone.launchInstaller.mockResolvedValue(true)
  phone.download.mockImplementation(async url => ({status: 200, file: `file:///cache/${url}`}))
  state().showUpdate(info)
})

it('downloads the package, starts the installer and closes the dialog', async () => {
  const seen: number[] = []
  phone.download.mockImplementation(async (url, onProgress) => {
    for (const [written, expected] of [[0, 200], [50, 200], [10, -1], [200, 200]] as const) {
      onProgress(written, expected)
      seen.push(state().progress)
    }
    expect(state().downloading).toBe(true)
    return {status: 200, file: 'file:///cache/new.apk'}
  })
  await downloadAndInstall(newPackage())
  expect(seen).toEqual([0, 0.25, 1, 1])
  expect(phone.launchInstaller.mock.calls).toEqual([['file:///cache/new.apk']])
  expect(state()).toMatchObject({visible: false, versionInfo: null, downloading: false})
})

it('waits for what the app would lose to be put away before the installer starts', async () => {
  let startedBefore: number | undefined
  onBeforeRestart(async () => {
    await new Promise(resolve => setTimeout(resolve))
    startedBefore = phone.launchInstaller.mock.calls.length
  })
  await downloadAndInstall(newPackage())
  expect(startedBefore).toBe(0)
})

const addresses: [url: string, safe: boolean][] = [
  ['https://files.test/a.apk', true],
  ['HTTPS://files.test/b.apk', true],
  ['http://localhost:4100/a.apk', true],
  ['http://127.0.0.1/a.apk', true],
  ['http://[::1]:4100/a.apk', true],
  ['http://files.test/a.apk', false],
  ['http://localhost.files.test/a.apk', false],
  ['http://localhost:1@files.test/a.apk', false],
  ['file:///sdcard/a.apk', false],
  ['//files.test/a.apk', false],
  ['', false],
]

it.each(addresses)('takes a package from "%s": %s', async (url, safe) => {
  const outcome = await downloadAndInstall(url).then(() => 'installed', () => state().error)
  expect(outcome).toBe(safe ? 'installed' : 'Download failed')
  expect(phone.download).toHaveBeenCalledTimes(safe ? 1 : 0)
})

it('downloads nothing while installing is forbidden', async () => {
  phone.isAllowed.mockResolvedValue(false)
  await downloadAndInstall(newPackage())
  expect(phone.download).not.toHaveBeenCalled()
  expect(state()).toMatchObject({visible: true, installBlocked: true, downloading: false})
})

it('goes on when the phone cannot tell whether installing is allowed', async () => {
  phone.isAllowed.mockRejectedValue(new Error('no answer'))
  await downloadAndInstall(newPackage())
  expect(phone.launchInstaller).toHaveBeenCalled()
})

const failures: [outcome: object | Error, message: string][] = [
  [{status: 404}, 'Download failed (HTTP 404)'],
  [{}, 'Download failed (HTTP ?)'],
  [new Error('Connection reset'), 'Please try again later'],
]

it.each(failures)('shows why a download failed: %j', async (outcome, message) => {
  phone.download.mockImplementation(async () => {
    if (outcome instanceof Error) throw outcome
    return outcome
  })
  await expect(downloadAndInstall(newPackage())).rejects.toThrow()
  expect(state()).toMatchObject({visible: true, error: message, downloading: false})
  expect(phone.launchInstaller).not.toHaveBeenCalled()
})

it('starts a cancelled installer again without a second download, while the file is there', async () => {
  const url = newPackage()
  phone.launchInstaller.mockResolvedValue(false)
  phone.isAllowed.mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  await downloadAndInstall(url)
  expect(state()).toMatchObject({visible: true, downloading: false, installBlocked: true})
  await downloadAndInstall(url)
  expect(phone.launchInstaller).toHaveBeenCalledTimes(2)
  expect(phone.download).toHaveBeenCalledTimes(1)
  expect(state().installBlocked).toBe(false)

  phone.exists.mockReturnValue(false)
  await downloadAndInstall(url)
  expect(phone.download).toHaveBeenCalledTimes(2)
})

it('starts one download for two quick taps', async () => {
  const url = newPackage()
  await Promise.all([downloadAndInstall(url), downloadAndInstall(url)])
  expect(phone.download).toHaveBeenCalledTimes(1)
  expect(phone.launchInstaller).toHaveBeenCalledTimes(1)
})
