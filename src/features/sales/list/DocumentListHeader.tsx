import {StyleSheet, View} from 'react-native'
import {useEntityPermissions} from '@/core/identity/useEntityPermissions'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvListSearchBar, type DvListSearchBarProps} from '@/design/lists/DvListSearchBar'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {tokens} from '@/design/theme/tokens'
import {EntityTagFilterSheet} from '@/entity/tags/EntityTagFilterSheet'
import {ContractEditSheet} from '@/features/sales/editor/ContractEditSheet'
import {OrderEditSheet} from '@/features/sales/editor/OrderEditSheet'
import {QuoteEditSheet} from '@/features/sales/editor/QuoteEditSheet'
import type {SalesEntity} from '@/features/sales/salesDocument'
import {STATUS_MODELS} from '@/features/sales/status/documentStatus'

interface DocumentListHeaderProps extends Pick<DvListSearchBarProps, 'search' | 'onSearchChange' | 'onOpenMore'> {
  entity: SalesEntity
  /** "all", "mine" or a status. */
  tab: string
  onTabChange: (tab: string) => void
  tagIds: string[]
  onTagsChange: (tagIds: string[]) => void
  onCreated: (id: string | null) => void
}

const EDITORS = {contracts: ContractEditSheet, orders: OrderEditSheet, quotes: QuoteEditSheet}

/** The search row and the statuses. Their sheets are opened here, so that the list hears nothing of it. */
export function DocumentListHeader(props: DocumentListHeaderProps) {
  const {entity, tab, onTabChange, tagIds, onTagsChange, onCreated, ...searchBar} = props
  const t = useT()
  const runtimeText = useRuntimeText()
  const {canCreate} = useEntityPermissions(entity)
  const {open, propsOf} = useOpenSheet<'filter' | 'create'>()
  const Editor = EDITORS[entity]
  const tabs = [
    {value: 'all', label: t('common.filterAll')},
    ...(entity === 'quotes' ? [{value: 'mine', label: t('quotes.tab.mine')}] : []),
    ...STATUS_MODELS[entity].statuses.map(value => ({value, label: runtimeText(`${entity}.status.${value}`, value)})),
  ]

  return (
    <View style={styles.header}>
      <DvListSearchBar
        {...searchBar}
        placeholder={t(`${entity}.searchPlaceholder`)}
        activeFilterCount={tagIds.length}
        onOpenFilter={() => open('filter')}
        createLabel={t(`${entity}.edit.createTitle`)}
        onCreate={canCreate ? () => open('create') : undefined}
      />
      <DvSegmentedTabs scrollable density="sm" value={tab} options={tabs} onChange={onTabChange} />
      <Editor {...propsOf('create')} onSaved={onCreated} />
      <EntityTagFilterSheet {...propsOf('filter')} entityType={entity} value={tagIds} onApply={onTagsChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
