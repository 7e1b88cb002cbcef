import {Pressable, StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {useNow} from '@/design/pages/useNow'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {HeroStatKind, SalesSummary} from '@/features/home/summary/summaryService'
import type {TodoCounts} from '@/features/home/todos/todoService'
import {NotificationBell} from './NotificationBell'
import {pickGreetingKey} from './pickGreetingKey'
import {SearchEntryButton} from './SearchEntryButton'

interface HeroSectionProps {
  hero: SalesSummary['hero'] | undefined
  todoCounts: TodoCounts
  /** Of the summary: the numbers don't wait for the to-dos. */
  loading: boolean
  onStatPress: (kind: HeroStatKind) => void
}

/** The greeting and the day in three numbers. */
export function HeroSection({hero, todoCounts, loading, onStatPress}: HeroSectionProps) {
  const t = useT()
  const greetingKey = pickGreetingKey(new Date(useNow()).getHours())
  const name = useAuthStore(({user}) => user?.name || user?.email?.split('@')[0] || '')
  const shown = (value = 0) => (loading ? null : value)
  return (
    <View style={styles.hero}>
      <View style={styles.greeting}>
        {/* The name comes last: on a narrow phone one line would cut it off. */}
        <DvText role="heading" variant="h2" color="title" numberOfLines={2} style={styles.name}>
          {t(greetingKey, {name})}
        </DvText>
        <SearchEntryButton />
        <NotificationBell />
      </View>
      <View style={styles.stats}>
        <HeroStat
          label={t('home.heroStatPending')}
          value={shown(todoCounts.total || hero?.pendingFollow)}
          onPress={() => onStatPress('pendingFollow')}
        />
        <HeroStat
          label={t('home.heroStatOverdue')}
          value={shown(todoCounts.urgent || hero?.overdue)}
          alert
          onPress={() => onStatPress('overdue')}
        />
        <HeroStat
          label={t('home.heroStatHighIntent')}
          value={shown(hero?.highIntent)}
          onPress={hero?.highIntent ? () => onStatPress('highIntent') : undefined}
        />
      </View>
    </View>
  )
}

interface HeroStatProps {
  label: string
  /** Null while it is being loaded. */
  value: number | null
  alert?: boolean
  onPress?: () => void
}

function HeroStat({label, value, alert = false, onPress}: HeroStatProps) {
  const surface = cardSurface(useColors(), {padding: 'none'})
  return (
    <Pressable
      onPress={onPress}
      disabled={!onPress}
      accessibilityRole={onPress && 'button'}
      style={({pressed}) => [surface, styles.stat, pressed && styles.pressed]}
    >
      <View style={styles.value}>
        {value === null ? (
          <DvSkeleton width={32} height={26} />
        ) : (
          <DvText variant="h1" color={!value ? 'tertiary' : alert ? 'danger' : 'title'} numberOfLines={1} style={styles.digits}>
            {value}
          </DvText>
        )}
      </View>
      <DvText size="xs" color="tertiary" numberOfLines={1}>
        {label}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  hero: {gap: tokens.spacing.sm},
  greeting: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
  name: {flex: 1},
  stats: {flexDirection: 'row', gap: tokens.spacing.sm},
  stat: {flex: 1, alignItems: 'center', paddingVertical: tokens.spacing.sm, paddingHorizontal: 2},
  pressed: {opacity: 0.6},
  // As high with the skeleton as with an Arabic line, so that nothing jumps when the number comes.
  value: {minHeight: 36, justifyContent: 'center'},
  digits: {fontVariant: ['tabular-nums']},
})
