import {StyleSheet, View} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {tokens} from '@/design/theme/tokens'

/** Stands for the cards of a list while its first page is on its way. */
export function ListSkeleton({count = 5}: {count?: number}) {
  return (
    <View style={styles.list} aria-hidden>
      {Array.from({length: count}, (_, index) => (
        <DvCard key={index} style={styles.card}>
          <DvSkeleton width="80%" height={18} />
          <DvSkeleton width="60%" height={14} />
          <DvSkeleton width="40%" height={12} />
        </DvCard>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {gap: tokens.spacing.md},
  card: {height: 120, justifyContent: 'center', gap: tokens.spacing.md},
})
