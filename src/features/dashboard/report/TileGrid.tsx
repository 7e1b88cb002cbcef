import {StyleSheet, View} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {EvenColumns} from '@/features/dashboard/cards/EvenColumns'

export interface Tile {
  key: string
  label: string
  value: string
  /** Follows the value in small letters. */
  note?: string
}

export function TileGrid({tiles}: {tiles: Tile[]}) {
  return (
    <View style={styles.grid}>
      <EvenColumns columns={3}>
        {tiles.map(({key, label, value, note}) => (
          <DvCard key={key} padding="sm" accessible style={styles.tile}>
            <DvText weight="semibold" color="title" numberOfLines={2}>
              {value}
            </DvText>
            {Boolean(note) && (
              <DvText size="2xs" color="secondary" style={styles.small}>
                {note}
              </DvText>
            )}
            {/* On one line the two costs per customer would be cut to the same words. */}
            <DvText size="xs" color="tertiary" numberOfLines={3} style={styles.small}>
              {label}
            </DvText>
          </DvCard>
        ))}
      </EvenColumns>
    </View>
  )
}

const styles = StyleSheet.create({
  // The section has a gap of its own.
  grid: {marginBottom: -tokens.spacing.sm},
  tile: {flexGrow: 1, gap: 2},
  small: {lineHeight: 16},
})
