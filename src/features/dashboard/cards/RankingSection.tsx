import {Dimensions, ScrollView, StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {RankingCard, type RankingCardProps} from './RankingCard'

interface RankingBoard extends Pick<RankingCardProps, 'title' | 'rows' | 'emptyText' | 'onRetry' | 'headerAction'> {
  key: string
}

interface RankingSectionProps {
  title?: string
  boards: readonly RankingBoard[]
  loading?: boolean
}

const CARD_WIDTH = Math.min(Math.round(Dimensions.get('window').width * 0.82), 340)

export function RankingSection({title, boards, loading}: RankingSectionProps) {
  if (boards.length === 0) return null
  const several = boards.length > 1
  const cards = boards.map(({key, ...board}) => (
    <RankingCard key={key} {...board} loading={loading} width={several ? CARD_WIDTH : undefined} />
  ))
  return (
    <View>
      {Boolean(title) && (
        <DvText variant="subtitle" role="heading" style={styles.title}>
          {title}
        </DvText>
      )}
      {several ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          decelerationRate="fast"
          snapToInterval={CARD_WIDTH + tokens.spacing.sm}
          contentContainerStyle={styles.strip}
        >
          {cards}
        </ScrollView>
      ) : (
        cards
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  title: {marginBottom: tokens.spacing.sm},
  strip: {gap: tokens.spacing.sm, paddingEnd: tokens.spacing.base},
})
