import {Platform, StyleSheet, View} from 'react-native'
import {DvChip} from '@/design/controls/DvChip'
import {SheetField} from '@/design/inputs/SheetInput'
import {tokens} from '@/design/theme/tokens'

interface ChipsFieldProps<Value> {
  label: string
  values: readonly Value[]
  labelOf: (value: Value) => string
  value: Value | undefined
  onChange: (value: Value) => void
  disabled?: boolean
}

/** One of a few. The choice can be changed, but not taken back. */
export function ChipsField<Value>({label, values, labelOf, value, onChange, disabled}: ChipsFieldProps<Value>) {
  return (
    <SheetField label={label}>
      <View role="group" aria-label={Platform.OS === 'web' ? label : undefined} style={styles.chips}>
        {values.map(each => (
          <DvChip
            key={String(each)}
            appearance="solid"
            label={labelOf(each)}
            selected={each === value}
            disabled={disabled}
            onPress={() => onChange(each)}
          />
        ))}
      </View>
    </SheetField>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
