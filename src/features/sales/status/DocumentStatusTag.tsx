import {StatusTag} from '@/entity/status/StatusTag'
import type {SalesEntity} from '@/features/sales/salesDocument'
import {STATUS_MODELS} from './documentStatus'

export function DocumentStatusTag({entity, status}: {entity: SalesEntity; status?: string | null}) {
  return <StatusTag table={STATUS_MODELS[entity]} status={status} size="sm" />
}
