import {StyleSheet, View} from 'react-native'
import {countText, labelWithCount} from '@/design/content/DvCountBadge'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {CountPill} from './CountPill'

export function SectionHeader({icon, title, count = 0}: {icon?: IconName; title: string; count?: number}) {
  const {textSecondary} = useColors()
  return (
    <View accessible role="heading" aria-label={labelWithCount(title, count)} style={styles.row}>
      {icon && <DvIcon name={icon} size={18} color={textSecondary} />}
      <DvText variant="subtitle" color="title" numberOfLines={1} style={styles.title}>
        {title}
      </DvText>
      {count > 0 && <CountPill count={countText(count)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  title: {flexShrink: 1},
})
