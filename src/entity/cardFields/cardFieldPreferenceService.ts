import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {path} from '@/core/http/path'

/** The lines that a person has chosen for the cards of one kind of record, in their order. */
export interface CardFieldPreference {
  fieldKeys?: string[]
}

export async function getCardFieldPreference(entityType: string): Promise<CardFieldPreference | null> {
  return answerData<CardFieldPreference>(await apiClient.get(path`/user-preferences/card-fields/${entityType}`)) ?? null
}

/** Answers what the server has stored. */
export async function saveCardFieldPreference(
  entityType: string,
  fieldKeys: string[],
): Promise<CardFieldPreference | null> {
  const answer = await apiClient.put(path`/user-preferences/card-fields/${entityType}`, {fieldKeys})
  return answerData<CardFieldPreference>(answer) ?? null
}
