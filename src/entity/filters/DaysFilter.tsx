import type {DateRangeValue} from '@/design/dates/dateRange'
import {DateRangeFilter} from '@/design/dates/DateRangeFilter'

export type DatePreset = DateRangeValue['preset']

interface DaysFilterProps {
  /** What is filtered by, for people who cannot see the heading above. */
  label: string
  preset: DatePreset | undefined
  min: string | undefined
  max: string | undefined
  /** All three, or none of them. */
  onChange: (preset?: DatePreset, min?: string, max?: string) => void
}

/** `DateRangeFilter` for a span as a list's filter holds it: two days, and the preset that they came from. */
export function DaysFilter({label, preset, min, max, onChange}: DaysFilterProps) {
  return (
    <DateRangeFilter
      label={label}
      value={preset ? {preset, range: min && max ? {min, max} : undefined} : null}
      onChange={span => onChange(span?.preset, span?.range.min, span?.range.max)}
    />
  )
}
