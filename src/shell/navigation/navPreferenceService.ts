import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'

/** What a person has arranged in a workspace: module keys, also such as this version doesn't know. */
export interface NavPreference {
  tabSlots: string[]
  homeShortcuts: string[]
}

const PATH = '/user-preferences/nav-layout'

export async function getNavPreference(): Promise<NavPreference | null> {
  return answerData<NavPreference>(await apiClient.get(PATH)) ?? null
}

/** Answers what the server has stored. */
export async function saveNavPreference(preference: NavPreference): Promise<NavPreference | null> {
  return answerData<NavPreference>(await apiClient.put(PATH, preference)) ?? null
}
