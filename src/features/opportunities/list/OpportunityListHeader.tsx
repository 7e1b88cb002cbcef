import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvListSearchBar, type DvListSearchBarProps} from '@/design/lists/DvListSearchBar'
import {tokens} from '@/design/theme/tokens'
import {countActiveOpportunityFilters, OpportunityFilterSheet} from '@/features/opportunities/filter/OpportunityFilterSheet'
import type {OpportunityListFilter} from '@/features/opportunities/opportunityService'
import {useOpportunityStageChoices} from '@/features/opportunities/stage/useOpportunityStageOptions'

interface OpportunityListHeaderProps extends Pick<DvListSearchBarProps, 'search' | 'onSearchChange' | 'onCreate'> {
  /** Empty for all stages. */
  stage: string
  onStageChange: (stage: string) => void
  filter: OpportunityListFilter
  onChangeFilter: (filter: OpportunityListFilter) => void
  total: number
  showTotal: boolean
}

/** The search row, the stages and the total. The filter's sheet is opened here, so that the list hears nothing of it. */
export function OpportunityListHeader(props: OpportunityListHeaderProps) {
  const {stage, onStageChange, filter, onChangeFilter, total, showTotal, ...searchBar} = props
  const t = useT()
  const stageOptions = useOpportunityStageChoices()
  const [filterVisible, setFilterVisible] = useState(false)
  return (
    <View style={styles.header}>
      <DvListSearchBar
        {...searchBar}
        placeholder={t('opportunities.searchPlaceholder')}
        createLabel={t('opportunities.createTitle')}
        activeFilterCount={countActiveOpportunityFilters(filter)}
        onOpenFilter={() => setFilterVisible(true)}
      />
      <DvSegmentedTabs
        scrollable
        density="sm"
        value={stage}
        options={[{value: '', label: t('common.filterAll')}, ...stageOptions]}
        onChange={onStageChange}
      />
      {/* Its line stays, or the rows would jump at each load. */}
      <DvText variant="caption" color="tertiary">
        {showTotal ? t('opportunities.totalLabel', {count: total}) : '\u00A0'}
      </DvText>
      <OpportunityFilterSheet visible={filterVisible} value={filter} onApply={onChangeFilter} onClose={() => setFilterVisible(false)} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
