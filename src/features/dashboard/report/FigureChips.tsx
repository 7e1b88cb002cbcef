import {StyleSheet, View} from 'react-native'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {LabelledFigure, type LabelledFigureProps} from './LabelledFigure'

export function FigureChips({chips}: {chips: LabelledFigureProps[]}) {
  const {bgCard, borderColor} = useColors()
  return (
    <View style={styles.row}>
      {chips.map(chip => (
        <View key={chip.label} style={[styles.chip, {backgroundColor: bgCard, borderColor}]}>
          <LabelledFigure {...chip} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  chip: {
    maxWidth: '100%',
    paddingVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
  },
})
