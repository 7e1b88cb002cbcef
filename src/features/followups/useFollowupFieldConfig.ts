import type {CallOptions} from '@/core/http/apiClient'
import {getFollowupFieldConfig, type FieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {FollowupEntityType} from './followupService'

const NONE: FieldConfig[] = []

/** The fields of a follow-up in the order of its form; none while it isn't enabled. */
export function useFollowupFieldConfig(entityType: FollowupEntityType, enabled = true) {
  const {data: fields = NONE, loading, error} = useLoaded(entityType, options => loadFields(entityType, options), {enabled})
  return {fields, loading, error}
}

const loadFields = async (entityType: FollowupEntityType, options?: CallOptions) =>
  (await getFollowupFieldConfig(entityType, options))
    .filter(field => field.showInForm !== false)
    .sort((a, b) => (a.sortOrder ?? 0) - (b.sortOrder ?? 0))
