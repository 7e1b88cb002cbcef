import {StyleSheet, View} from 'react-native'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {LabelledFigure} from './LabelledFigure'
import type {PersonReview} from './salesReportService'
import type {Tile} from './TileGrid'

interface PersonRowsProps {
  rows: {name?: string | null; metrics: Tile[]}[]
  /** The assistant's comments, which know a person by name alone. */
  reviews: PersonReview[]
}

export function PersonRows({rows, reviews}: PersonRowsProps) {
  const t = useT()
  const language = useLanguage()
  if (rows.length === 0) return null
  const comments = new Map(reviews.filter(({name}) => name).map(({name, comment}) => [name, getLabel(comment, language)]))
  return (
    <>
      <DvText variant="caption" color="tertiary">
        {t('salesReport.byPerson')}
      </DvText>
      <DvCard padding="md" style={styles.card}>
        {rows.map(({name, metrics}, index) => (
          <View key={index} accessible style={styles.person}>
            <DvText weight="medium" color="title" numberOfLines={1}>
              {getLabel(name, language) || '-'}
            </DvText>
            <View style={styles.metrics}>
              {metrics.map(({key, label, value}) => (
                <LabelledFigure key={key} label={label} value={value} />
              ))}
            </View>
            {Boolean(comments.get(name)) && (
              <DvText variant="caption" color="secondary" style={styles.comment}>
                {comments.get(name)}
              </DvText>
            )}
          </View>
        ))}
      </DvCard>
    </>
  )
}

const styles = StyleSheet.create({
  card: {gap: tokens.spacing.base},
  person: {gap: 2},
  metrics: {flexDirection: 'row', flexWrap: 'wrap', columnGap: tokens.spacing.md},
  comment: {fontStyle: 'italic'},
})
