/*
 * Lists customers of high intent under a header with their total number. The rows may be only a
 * part of that total; in that case a last row leads to the full list. Presses are passed up, as
 * the section doesn't navigate itself. Row looks come from the shared themed styles, the rest from
 * the static ones below.
 */
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {SectionHeader} from '@/features/home/SectionHeader'
import type {HighIntentCustomer} from './summaryService'
import {useRowStyles} from './useRowStyles'

interface HighIntentSectionProps {
  customers: HighIntentCustomer[]
  /**
   * The number of all such customers, not of the rows given. With 5 rows and a total of 12, the
   * "view all" row appears and names 12; with a total of 5 it is left out.
   */
  totalCount: number
  onItemPress: (customerId: string) => void
  onViewAll: () => void
}

/**
 * An empty list shows a short text in a card of its own, whatever the total is, and no "view all"
 * row.
 */
export function HighIntentSection({customers, totalCount, onItemPress, onViewAll}: HighIntentSectionProps) {
  const t = useT()
  const rows = useRowStyles()
  return (
    <View style={styles.section}>
      <SectionHeader icon="trending-up" title={t('home.highIntent.title')} count={totalCount} />
      {customers.length === 0 ? (
        <DvCard>
          <DvText variant="caption" color="tertiary" style={styles.centred}>
            {t('home.highIntent.empty')}
          </DvText>
        </DvCard>
      ) : (
        <DvCard padding="none" style={rows.card}>
          {customers.map((customer, index) => (
            <CustomerRow key={customer.id} customer={customer} divided={index > 0} onPress={() => onItemPress(customer.id)} />
          ))}
          {totalCount > customers.length && (
            <Pressable
              onPress={onViewAll}
              accessibilityRole="button"
              style={({pressed}) => [rows.row, rows.divided, pressed && rows.pressed]}
            >
              <DvText weight="medium" color="brand" style={[rows.fill, styles.centred]}>
                {t('home.highIntent.viewAll', {count: totalCount})}
              </DvText>
            </Pressable>
          )}
        </DvCard>
      )}
    </View>
  )
}

/**
 * A missing score is shown as 0. The border is drawn above a row, so the first one goes without
 * and no line doubles the card's edge.
 */
function CustomerRow({customer, divided, onPress}: {customer: HighIntentCustomer; divided: boolean; onPress: () => void}) {
  const t = useT()
  const rows = useRowStyles()
  const {primary, textTertiary} = useColors()
  // `||` rather than `??`, so that an empty name gets the substitute too.
  const name = customer.name || t('home.highIntent.unnamed')
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={name}
      style={({pressed}) => [rows.row, divided && rows.divided, pressed && rows.pressed]}
    >
      <DvText weight="medium" numberOfLines={1} style={rows.fill}>
        {name}
      </DvText>
      <View style={styles.score}>
        <Tint color={primary} />
        <DvText size="xs" weight="semibold" color="brand">
          {t('home.highIntent.score', {score: customer.aiScore ?? 0})}
        </DvText>
      </View>
      <DvIcon name="chevron-forward" size={16} color={textTertiary} />
    </Pressable>
  )
}

/**
 * `overflow` on the score clips its tint to the round ends of the pill.
 */
const styles = StyleSheet.create({
  section: {gap: tokens.spacing.sm},
  centred: {textAlign: 'center'},
  score: {paddingHorizontal: tokens.spacing.sm, borderRadius: tokens.radius.pill, overflow: 'hidden'},
})
