import {getFollowupFieldConfig, type FieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {FollowupEntityType} from './followupService'

const NONE: FieldConfig[] = []

/** The fields of a follow-up in the order of its form; none while it isn't enabled. */
export function useFollowupFieldConfig(entityType: FollowupEntityType, enabled = true) {
  const {data: fields = NONE, loading, error} = useLoaded(entityType, () => loadFields(entityType), {enabled})
  return {fields, loading, error}
}

const loadFields = async (entityType: FollowupEntityType) =>
  (await getFollowupFieldConfig(entityType))
    .filter(field => field.showInForm !== false)
    .sort((a, b) => (a.sortOrder ?? 0) - (b.sortOrder ?? 0))
