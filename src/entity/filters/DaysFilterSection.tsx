import {DaysFilter, type DatePreset} from './DaysFilter'
import {FilterSection} from './FilterSection'
import type {FilterDraft} from './FilterSheet'

/** The entries of a filter that can hold this. */
type KeyFor<Filter, Value> = {[Key in keyof Filter]-?: Value extends Filter[Key] ? Key : never}[keyof Filter]

interface DaysFilterSectionProps<Filter> extends Pick<FilterDraft<Filter>, 'draft' | 'change'> {
  title: string
  /** Where the filter keeps this span. */
  keys: [preset: KeyFor<Filter, DatePreset>, min: KeyFor<Filter, string>, max: KeyFor<Filter, string>]
}

/** A span of days in a filter's sheet. */
export function DaysFilterSection<Filter>({title, keys, draft, change}: DaysFilterSectionProps<Filter>) {
  const [presetKey, minKey, maxKey] = keys
  return (
    <FilterSection title={title}>
      <DaysFilter
        label={title}
        preset={draft[presetKey] as DatePreset | undefined}
        min={draft[minKey] as string | undefined}
        max={draft[maxKey] as string | undefined}
        onChange={(preset, min, max) => change({[presetKey]: preset, [minKey]: min, [maxKey]: max} as Partial<Filter>)}
      />
    </FilterSection>
  )
}
