import {useLanguage, useRuntimeText} from '@/core/language/useT'
import {DvStatusTag, type DvStatusTagProps} from '@/design/content/DvStatusTag'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'

interface StatusChipProps extends Pick<DvStatusTagProps, 'size' | 'appearance'> {
  /** A stage's value. */
  status?: string | null
  statusOptions: readonly FieldOption[]
}

function variantFor(stage?: FieldOption): DvStatusTagProps['variant'] {
  if (stage?.isTerminal && stage.terminalKind === 'won') return 'success'
  return stage?.isTerminal && stage.terminalKind === 'churned' ? 'neutral' : 'info'
}

/** A customer's stage. */
export function StatusChip({status, statusOptions, size, appearance}: StatusChipProps) {
  const language = useLanguage()
  const runtimeText = useRuntimeText()
  if (!status) return null
  const stage = statusOptions.find(option => option.value === status)
  const label = stage ? labelText(stage.label, language) || status : runtimeText(`customers.status.${status}`, status)
  return <DvStatusTag label={label} variant={variantFor(stage)} size={size} appearance={appearance} />
}
