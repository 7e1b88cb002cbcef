import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {recordsIn} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {TagRecord} from './tags'

export type TaggedEntityType = 'customers' | 'leads' | 'opportunities' | 'contracts' | 'orders' | 'quotes'

/** The tags that the workspace has for one kind of record, or for all. */
export async function listTags(scope?: TaggedEntityType): Promise<TagRecord[]> {
  return recordsIn<TagRecord>(answerData(await apiClient.get('/tags', scope && {params: {scope}})))
}

export async function getEntityTags(entityType: TaggedEntityType, entityId: string): Promise<TagRecord[]> {
  return recordsIn<TagRecord>(answerData(await apiClient.get(path`/tags/entity/${entityType}/${entityId}`)))
}

export async function attachTag(tagId: string, entityType: TaggedEntityType, entityId: string) {
  await apiClient.post('/tags/attach', {tagId, entityType, entityId})
}

export async function detachTag(tagId: string, entityType: TaggedEntityType, entityId: string) {
  await apiClient.post('/tags/detach', {tagId, entityType, entityId})
}
