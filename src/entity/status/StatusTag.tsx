import {useLanguage, useRuntimeText} from '@/core/language/useT'
import {DvStatusTag, type DvStatusTagProps} from '@/design/content/DvStatusTag'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {statusLabel, type StatusTable} from './statusTable'

export interface StatusTagProps extends Pick<DvStatusTagProps, 'size' | 'appearance'> {
  table: StatusTable
  status?: string | null
  /** Where a workspace names the statuses itself. */
  options?: readonly FieldOption[]
}

/** A record's status; nothing without one. */
export function StatusTag({table, status, options, size, appearance}: StatusTagProps) {
  const language = useLanguage()
  const runtimeText = useRuntimeText()
  if (!status) return null
  const option = options?.find(({value}) => value === status) ?? {value: status}
  const label = statusLabel(table, option, language, runtimeText)
  return <DvStatusTag label={label} variant={table.tones[status]} size={size} appearance={appearance} />
}
