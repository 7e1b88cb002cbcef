import {registerTestHandle} from '@/platform/crmTest'

const KEY = 'packageUpdates'
const STEPS = 20
const STEP_MS = 75
let installerStarts = 0

const mode = () => sessionStorage.getItem(KEY)

// A stand-in that plays the phone's part, so that the dialog can be seen and tested. It holds until the tab is closed.
registerTestHandle('packageUpdates', (on: boolean, installingAllowed = true) =>
  sessionStorage.setItem(KEY, on ? (installingAllowed ? 'allowed' : 'forbidden') : ''),
)
registerTestHandle('installerStarts', () => installerStarts)

/** A browser takes no packages. */
export const packageInstaller = {
  isAvailable: () => Boolean(mode()),
  installedVersion: (): {name: string | null; build: string | null} => ({name: null, build: null}),
  isAllowed: async () => mode() !== 'forbidden',
  exists: (_file: string) => true,

  async download(
    url: string,
    onProgress: (written: number, expected: number) => void,
  ): Promise<{status?: number; file?: string}> {
    for (let step = 1; step <= STEPS; step++) {
      await new Promise(resolve => setTimeout(resolve, STEP_MS))
      onProgress(step, STEPS)
    }
    return {status: 200, file: url}
  },

  async launchInstaller(_file: string) {
    installerStarts += 1
    return true
  },

  async openPermission() {
    sessionStorage.setItem(KEY, 'allowed')
  },
}
