import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import type {CheckinFigures} from './checkinBoard'

export function CheckinFiguresCard({total, suspect, percent}: CheckinFigures) {
  const t = useT()
  const styles = useStyles()
  const columns = [
    [t('map.checkinBoard.statCheckins'), total, 'title'],
    [t('map.checkinBoard.statSuspect'), suspect, 'danger'],
    [t('map.checkinBoard.statRatio'), `${percent}%`, 'title'],
  ] as const
  return (
    <DvCard padding="sm" style={styles.card}>
      {columns.map(([caption, figure, color], i) => (
        <View key={caption} accessible aria-label={`${caption}: ${figure}`} style={[styles.column, i > 0 && styles.parted]}>
          <DvText variant="title" weight="semibold" color={color}>
            {figure}
          </DvText>
          <DvText variant="caption" color="tertiary" style={styles.caption}>
            {caption}
          </DvText>
        </View>
      ))}
    </DvCard>
  )
}

const useStyles = themedStyles(colors => ({
  card: {flexDirection: 'row'},
  column: {flex: 1, alignItems: 'center'},
  parted: {borderStartWidth: StyleSheet.hairlineWidth, borderColor: colors.divider},
  caption: {textAlign: 'center'},
}))
