import {StyleSheet, View} from 'react-native'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {toggled} from '@/design/picking/toggled'
import {tokens} from '@/design/theme/tokens'

interface ChipOption<Value> {
  value: Value
  label: string
}

interface ChipsProps<Value, Chosen> {
  options: readonly ChipOption<Value>[]
  value: Chosen | undefined
  onChange: (value: Chosen | undefined) => void
}

/** Chips of which one holds, or none: a tap on the chosen one clears it. */
export function SingleChoiceChips<Value extends string | number>({options, value, onChange}: ChipsProps<Value, Value>) {
  return (
    <ChipRow
      options={options}
      chosen={value === undefined ? [] : [value]}
      onPress={pressed => onChange(pressed === value ? undefined : pressed)}
    />
  )
}

/** Chips of which any may hold, in the order of the taps; when the last one goes there is no list. */
export function MultiChoiceChips<Value extends string | number>(props: ChipsProps<Value, Value[]>) {
  const {options, value = [], onChange} = props

  function toggle(pressed: Value) {
    const next = toggled(value, pressed)
    onChange(next.length > 0 ? next : undefined)
  }

  return <ChipRow options={options} chosen={value} onPress={toggle} />
}

interface ChipRowProps<Value> {
  options: readonly ChipOption<Value>[]
  chosen: Value[]
  onPress: (value: Value) => void
}

function ChipRow<Value extends string | number>({options, chosen, onPress}: ChipRowProps<Value>) {
  if (options.length === 0) return null
  return (
    <View style={styles.row}>
      {options.map(({value, label}) => (
        <DvFilterChip key={value} label={label} selected={chosen.includes(value)} onPress={() => onPress(value)} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
