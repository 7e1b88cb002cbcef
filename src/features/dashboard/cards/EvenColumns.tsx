import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {tokens} from '@/design/theme/tokens'

/** Rows of equally wide cells, each with a gap below it. Those of a short last row are as wide as the others. */
export function EvenColumns({columns, children: cells}: {columns: number; children: ReactNode[]}) {
  return (
    <View>
      {Array.from({length: Math.ceil(cells.length / columns)}, (_, row) => (
        <View key={row} style={styles.row}>
          {Array.from({length: columns}, (_, column) => (
            <View key={column} style={styles.cell}>
              {cells[row * columns + column]}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: tokens.spacing.sm, marginBottom: tokens.spacing.sm},
  cell: {flex: 1},
})
