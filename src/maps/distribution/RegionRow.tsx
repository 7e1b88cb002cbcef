import {Pressable, StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface RegionRowProps {
  name: string
  count: number
  share: number
  selected: boolean
  onPress?: () => void
}

/** One row of the ranking. */
export function RegionRow({name, count, share, selected, onPress}: RegionRowProps) {
  const {bgActive} = useColors()
  const label = `${name}: ${count}`
  const cells = (
    <>
      <DvText numberOfLines={1} color={selected ? 'brand' : 'primary'} style={styles.name}>
        {name}
      </DvText>
      <ShareBar percent={share * 100} height={8} trackColor={bgActive} style={styles.bar} />
      <View style={styles.count}>
        <DvText weight="medium">{count}</DvText>
      </View>
    </>
  )
  if (!onPress) {
    return (
      <View accessible aria-label={label} style={styles.row}>
        {cells}
      </View>
    )
  }
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={({pressed}) => [styles.row, pressed && styles.pressed]}>
      {cells}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
  pressed: {opacity: 0.6},
  name: {width: 124},
  bar: {flex: 1},
  count: {minWidth: 40, alignItems: 'flex-end'},
})
