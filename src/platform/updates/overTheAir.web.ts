import {registerTestHandle} from '@/platform/crmTest'

const KEY = 'overTheAirUpdates'
const isOn = () => sessionStorage.getItem(KEY) === 'on'

// A stand-in that always has a new update, so that the app's part of it can be seen and tested.
registerTestHandle('overTheAirUpdates', (on: boolean) => sessionStorage.setItem(KEY, on ? 'on' : 'off'))

/** A browser loads the newest code with the page. */
export const overTheAir = {
  isEnabled: isOn,
  runningUpdateId: null as string | null,
  findUpdate: async (): Promise<{createdAt?: string} | null> => ({createdAt: new Date().toISOString()}),
  async fetchUpdate() {
    await new Promise(resolve => setTimeout(resolve, 1500))
    sessionStorage.removeItem(KEY)
  },
}
