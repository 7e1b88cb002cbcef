import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import type {LeadBatch} from './useLeadBatchSelection'

/** Stands in the place of the search row while leads are ticked. */
export function SelectionHeader({batch}: {batch: LeadBatch}) {
  const t = useT()
  return (
    <View style={styles.row}>
      <DvButton variant="text" size="sm" onPress={batch.exitSelection}>
        {t('common.cancel')}
      </DvButton>
      <DvText weight="semibold" color="title" numberOfLines={1} accessibilityLiveRegion="polite" style={styles.count}>
        {t('leads.batch.selected', {count: batch.selectedIdList.length})}
      </DvText>
      <DvButton variant="text" size="sm" onPress={batch.toggleSelectAll}>
        {t(batch.allSelected ? 'leads.batch.clearAll' : 'leads.batch.selectAll')}
      </DvButton>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 36},
  count: {flex: 1, textAlign: 'center'},
})
