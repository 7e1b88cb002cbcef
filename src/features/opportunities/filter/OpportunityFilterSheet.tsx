import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {DaysFilterSection} from '@/entity/filters/DaysFilterSection'
import {FilterSection} from '@/entity/filters/FilterSection'
import {FilterSheet} from '@/entity/filters/FilterSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {UserOption} from '@/entity/pickers/userOptionService'
import {EntityTagFilterSection} from '@/entity/tags/EntityTagFilterSection'
import {getActiveOwners} from '@/features/opportunities/getActiveOwners'
import type {OpportunityListFilter} from '@/features/opportunities/opportunityService'
import {OwnerChoice} from './OwnerChoice'

/** The number on the filter's button. */
export const countActiveOpportunityFilters = (filter: OpportunityListFilter) =>
  [
    filter.ownerId,
    filter.createdAtFrom || filter.createdAtTo,
    filter.lastFollowedAtFrom || filter.lastFollowedAtTo,
    filter.tagIds?.length,
  ].filter(Boolean).length

interface OpportunityFilterSheetProps {
  visible: boolean
  value: OpportunityListFilter
  /** Gets the whole new filter; `onClose` follows. */
  onApply: (filter: OpportunityListFilter) => void
  onClose: () => void
}

/** Asked for at each opening, until there are some. */
function useOwners(visible: boolean) {
  const [owners, setOwners] = useState<UserOption[]>([])
  const {data} = useLoaded(null, getActiveOwners, {enabled: visible && owners.length === 0})
  if (data?.length && owners.length === 0) setOwners(data)
  return owners
}

export function OpportunityFilterSheet({visible, value, onApply, onClose}: OpportunityFilterSheetProps) {
  const t = useT()
  const owners = useOwners(visible)
  const [typed, setTyped] = useState('')
  return (
    <FilterSheet
      visible={visible}
      value={value}
      maxHeight="90%"
      onApply={draft => onApply({...draft, tagIds: draft.tagIds?.length ? draft.tagIds : undefined})}
      onClose={onClose}
    >
      {({draft, change}) => (
        <>
          <FilterSection title={t('opportunities.filter.owner')}>
            <OwnerChoice owners={owners} typed={typed} onType={setTyped} value={draft.ownerId} onChange={ownerId => change({ownerId})} />
          </FilterSection>
          <DaysFilterSection
            title={t('opportunities.filter.createdAt')}
            keys={['_createdPreset', 'createdAtFrom', 'createdAtTo']}
            {...{draft, change}}
          />
          <DaysFilterSection
            title={t('opportunities.filter.lastFollowedAt')}
            keys={['_followedPreset', 'lastFollowedAtFrom', 'lastFollowedAtTo']}
            {...{draft, change}}
          />
          <EntityTagFilterSection entityType="opportunities" value={draft.tagIds ?? []} onChange={tagIds => change({tagIds})} />
        </>
      )}
    </FilterSheet>
  )
}
