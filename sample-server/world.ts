import {createCompanies} from './people'
import {createSessions} from './sessions'

/** Everything that the server knows. Each server has a world of its own, made afresh from the sample data. */
export type World = ReturnType<typeof createWorld>

export function createWorld(now: () => number) {
  return {
    now,
    ...createCompanies(),
    sessions: createSessions(now),
    /** What each person chose in each workspace: the bottom bar, the fields of a card. */
    preferences: new Map<string, unknown>(),
    pushRegistrations: [] as PushRegistration[],
    registrationCodes: new Map<string, RegistrationCode>(),
    appVersion: {
      versionCode: 1,
      versionName: '1.0.0',
      minVersionCode: 1,
      forceUpdate: false,
      updateLog: '',
      downloadUrl: '',
    } as AppVersion,
  }
}

export interface PushRegistration {
  token: string
  platform: string
  deviceName: string
  personId: string
  workspaceId: string
}

export interface RegistrationCode {
  email: string
  code: string
  expiresAt: number
}

export interface AppVersion {
  versionCode: number
  versionName: string
  minVersionCode: number
  forceUpdate: boolean
  updateLog: string
  downloadUrl: string
}
