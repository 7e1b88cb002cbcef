import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'

export interface CustomerListControlBarProps {
  total: number
  showTotal: boolean
}

/** The row below the search field. Its height stays, so that the list doesn't jump when the number comes. */
export function CustomerListControlBar({total, showTotal}: CustomerListControlBarProps) {
  const t = useT()
  return (
    <View style={styles.row}>
      {showTotal && (
        <DvText variant="caption" color="tertiary" style={styles.total}>
          {t('customers.totalLabel', {count: total})}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: 20},
  total: {fontVariant: ['tabular-nums']},
})
