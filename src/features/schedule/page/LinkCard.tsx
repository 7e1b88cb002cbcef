import {StyleSheet, View} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** Names another record; with `onPress` it leads there. */
export function LinkCard({icon, name, onPress}: {icon: IconName; name: string; onPress?: () => void}) {
  const {primary, textTertiary} = useColors()
  return (
    <DvCard onPress={onPress}>
      <View style={styles.row}>
        <DvIcon name={icon} size={18} color={primary} />
        <DvText weight="medium" numberOfLines={1} style={styles.name}>
          {name}
        </DvText>
        {onPress && <DvIcon name="chevron-forward" size={16} color={textTertiary} />}
      </View>
    </DvCard>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flex: 1},
})
