import {messageOf} from '@/core/feedback/messageOf'
import type {CallOptions} from '@/core/http/apiClient'
import {getFieldConfig, type FieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {FollowupEntityType} from '@/features/followups/followupService'

const NONE: FieldConfig[] = []

/** The record's fields, which name what its log says; the log can be read without them. */
export function useSystemEventFieldConfig(entityType: FollowupEntityType, entityId: string, enabled: boolean) {
  const load = (options?: CallOptions) =>
    getFieldConfig(entityType, options).catch(error => {
      console.warn('[SystemEventCard] load entity field config failed', {entityType, entityId, error: messageOf(error)})
      throw error
    })
  return useLoaded([entityType, entityId], load, {enabled}).data ?? NONE
}
