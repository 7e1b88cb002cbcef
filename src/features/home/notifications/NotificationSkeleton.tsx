import {StyleSheet, View} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {tokens} from '@/design/theme/tokens'

export function NotificationSkeleton() {
  return (
    <View style={styles.list} aria-hidden>
      {Array.from({length: 6}, (_, index) => (
        <DvCard key={index} padding="md" style={styles.card}>
          <DvSkeleton variant="circle" width={40} />
          <View style={styles.bars}>
            <DvSkeleton width="70%" height={14} />
            <DvSkeleton width="45%" height={12} />
          </View>
        </DvCard>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {gap: tokens.spacing.sm, paddingTop: tokens.spacing.sm},
  card: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md},
  bars: {flex: 1, gap: tokens.spacing.sm},
})
