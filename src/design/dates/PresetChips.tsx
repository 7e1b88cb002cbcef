import {StyleSheet, View} from 'react-native'
import type {RangePreset} from '@/core/language/dateOnly'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {tokens} from '@/design/theme/tokens'
import {RANGE_PRESETS} from './dateRange'

interface PresetChipsProps {
  labels: Record<RangePreset, string>
  selected?: string
  onPress: (preset: RangePreset) => void
}

export function PresetChips({labels, selected, onPress}: PresetChipsProps) {
  return (
    <View style={styles.chips}>
      {RANGE_PRESETS.map(preset => (
        <DvFilterChip key={preset} label={labels[preset]} selected={preset === selected} onPress={() => onPress(preset)} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
