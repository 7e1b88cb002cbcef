import {useState} from 'react'
import {ToggleRow} from '@/design/controls/ToggleRow'
import {DropdownButton} from '@/entity/filters/DropdownButton'
import {MultiChoiceChips, SingleChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {ListControlBar} from '@/entity/filters/ListControlBar'
import {NumberRangeFilter, type NumberRange} from '@/entity/filters/NumberRangeFilter'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const OPTIONS = [samples.open, samples.waiting, samples.won, samples.lost].map(label => ({value: label, label}))

export function FilterGroups() {
  const [one, setOne] = useState<string | undefined>(samples.open)
  const [many, setMany] = useState<string[] | undefined>([samples.won, samples.lost])
  const [range, setRange] = useState<NumberRange>({min: 1.5})
  const [on, setOn] = useState(true)
  const entries = OPTIONS.map(({value, label}) => ({key: value, label, active: value === one, onPick: () => setOne(value)}))
  return (
    <>
      <Group name="ListControlBar · DropdownButton">
        <ListControlBar totalText="420">
          <DropdownButton title={samples.mine} groups={[entries.slice(0, 2), entries.slice(2)]} />
        </ListControlBar>
      </Group>
      <Group name="FilterSection · FilterChips · NumberBox · ToggleRow">
        <FilterSection title={samples.mine}>
          <SingleChoiceChips options={OPTIONS} value={one} onChange={setOne} />
        </FilterSection>
        <FilterSection title={samples.team}>
          <MultiChoiceChips options={OPTIONS} value={many} onChange={setMany} />
        </FilterSection>
        <FilterSection title={samples.points}>
          <NumberRangeFilter label={samples.points} value={range} onChange={setRange} />
        </FilterSection>
        <ToggleRow label={samples.hot} hint={samples.note} value={on} onChange={setOn} />
      </Group>
    </>
  )
}
