import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {PickRow} from '@/design/picking/PickRow'
import {tokens} from '@/design/theme/tokens'
import {isSameRecord, type CardTexts, type MatchRow} from './readMatches'

interface MatchRowsProps {
  rows: MatchRow[]
  texts: CardTexts
  chosen: MatchRow | null
  onChoose: (row: MatchRow) => void
}

/** The customers and leads of which one can be linked, from edge to edge of their card. */
export function MatchRows({rows, texts, chosen, onChoose}: MatchRowsProps) {
  const t = useT()
  return (
    <View role="radiogroup" style={styles.rows}>
      {rows.map(row => (
        <PickRow
          key={`${row.type} ${row.id}`}
          look="tinted"
          label={row.name || row.no || row.id}
          trailing={
            <DvText variant="caption" color="secondary">
              {t(`${texts}.${row.type}`)}
            </DvText>
          }
          chosen={isSameRecord(row, chosen)}
          onPress={() => onChoose(row)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({rows: {marginHorizontal: -tokens.spacing.base}})
