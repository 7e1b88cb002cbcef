import {ScrollView, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface BatchResultRow {
  name: string
  ok: boolean
  /** The server's reason. */
  message?: string | null
}

/** What became of each partner of a batch. */
export function BatchResult({rows}: {rows: readonly BatchResultRow[]}) {
  const t = useT()
  const styles = useStyles()
  const {success, warning, danger} = useColors()
  const fail = rows.filter(({ok}) => !ok).length
  return (
    <ScrollView contentContainerStyle={styles.body}>
      <View style={styles.summary}>
        <DvIcon name={fail ? 'alert-circle' : 'checkmark-circle'} size={48} color={fail ? warning : success} />
        <DvText weight="semibold" color="title" accessibilityLiveRegion="polite">
          {t('dispatches.batch.resultSummary', {success: rows.length - fail, fail})}
        </DvText>
      </View>
      {rows.map(({name, ok, message}, index) => (
        <View key={index} accessible style={styles.row}>
          <DvIcon name={ok ? 'checkmark' : 'close'} size={18} color={ok ? success : danger} />
          <DvText numberOfLines={1} style={styles.name}>
            {name}
          </DvText>
          <DvText variant="caption" color={ok ? 'tertiary' : 'danger'} style={styles.outcome}>
            {ok ? t('dispatches.batch.rowSuccess') : message || t('dispatches.batch.rowFailed')}
          </DvText>
        </View>
      ))}
    </ScrollView>
  )
}

const useStyles = themedStyles(colors => ({
  body: {paddingBottom: tokens.spacing.sm},
  summary: {alignItems: 'center', gap: tokens.spacing.sm, paddingVertical: tokens.spacing.base},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingVertical: tokens.spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.borderHairline,
  },
  name: {flex: 1},
  outcome: {maxWidth: '45%'},
}))
