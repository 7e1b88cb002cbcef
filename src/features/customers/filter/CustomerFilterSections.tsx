import {useT} from '@/core/language/useT'
import {ToggleRow} from '@/design/controls/ToggleRow'
import type {FieldConfig, FieldOption} from '@/entity/fields/fieldConfigService'
import {DaysFilterSection} from '@/entity/filters/DaysFilterSection'
import {DynamicFieldFilter} from '@/entity/filters/DynamicFieldFilter'
import {SingleChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import type {FilterDraft} from '@/entity/filters/FilterSheet'
import {OwnerFilter} from '@/entity/filters/OwnerFilter'
import {RegionFilter} from '@/entity/filters/RegionFilter'
import {EntityTagFilterSection} from '@/entity/tags/EntityTagFilterSection'
import type {CustomerListScope} from '@/features/customers/customerService'
import {DISPATCH_FILTER_OPTIONS, RECENT_CLAIM_OPTIONS, type CustomerListFilter} from './customerFilter'
import {holdsIn} from './filterByScope'
import {PublicSeaDepartmentPicker} from './PublicSeaDepartmentPicker'
import {StatusFilterChips} from './StatusFilterChips'

interface CustomerFilterSectionsProps extends FilterDraft<CustomerListFilter> {
  scope: CustomerListScope
  statusOptions: FieldOption[]
  fields: FieldConfig[]
  /** Whether the workspace's pool is divided into departments. */
  byDepartment: boolean
}

export function CustomerFilterSections(props: CustomerFilterSectionsProps) {
  const {draft, change, round, scope, statusOptions, fields, byDepartment} = props
  const t = useT()
  return (
    <>
      <FilterSection title={t('customers.filterStatus')}>
        <StatusFilterChips options={statusOptions} value={draft.status} onChange={status => change({status})} />
      </FilterSection>
      {holdsIn(scope, 'atRisk') && (
        <ToggleRow
          label={t('customers.filterAtRisk')}
          hint={t('customers.filterAtRiskHint')}
          value={draft.atRisk}
          onChange={atRisk => change({atRisk})}
        />
      )}
      <FilterSection title={t('customers.filterRegion')}>
        <RegionFilter value={draft.regions ?? []} onChange={regions => change({regions})} />
      </FilterSection>
      {holdsIn(scope, 'publicSeaDeptId') && byDepartment && (
        <FilterSection title={t('customers.filterPublicSeaDepartment')}>
          <PublicSeaDepartmentPicker
            value={draft.publicSeaDeptId}
            onChange={publicSeaDeptId => change({publicSeaDeptId})}
          />
        </FilterSection>
      )}
      <EntityTagFilterSection entityType="customers" value={draft.tagIds ?? []} onChange={tagIds => change({tagIds})} />
      {holdsIn(scope, 'dispatchFilter') && (
        <FilterSection title={t('customers.filterDispatch')}>
          <SingleChoiceChips
            options={DISPATCH_FILTER_OPTIONS.map(value => ({value, label: t(`customers.dispatch.${value}`)}))}
            value={draft.dispatchFilter}
            onChange={dispatchFilter => change({dispatchFilter})}
          />
        </FilterSection>
      )}
      {holdsIn(scope, 'ownerId') && (
        <FilterSection title={t('customers.filterOwner')}>
          <OwnerFilter value={draft.ownerId} onChange={ownerId => change({ownerId})} />
        </FilterSection>
      )}
      <DaysFilterSection
        title={t('customers.filterCreatedAt')}
        keys={['_createdPreset', 'createdAtMin', 'createdAtMax']}
        {...{draft, change}}
      />
      <DaysFilterSection
        title={t('customers.filterLastFollowedAt')}
        keys={['_lastFollowedPreset', 'lastFollowedAtMin', 'lastFollowedAtMax']}
        {...{draft, change}}
      />
      <DynamicFieldFilter
        key={round}
        fields={fields}
        value={draft.dynamicFilters}
        datePresets={draft._dynamicPresets}
        onChange={(values, presets) => change({dynamicFilters: values, _dynamicPresets: presets})}
      />
      {holdsIn(scope, 'recentClaim') && (
        <FilterSection title={t('customers.filterRecentClaim')}>
          <SingleChoiceChips
            options={RECENT_CLAIM_OPTIONS.map(value => ({value, label: t(`customers.recentClaim.${value}`)}))}
            value={draft.recentClaim}
            onChange={recentClaim => change({recentClaim})}
          />
        </FilterSection>
      )}
      {holdsIn(scope, 'importUpdated') && (
        <ToggleRow
          label={t('customers.filterImportUpdated')}
          hint={t('customers.filterImportUpdatedHint')}
          value={draft.importUpdated}
          onChange={importUpdated => change({importUpdated})}
        />
      )}
    </>
  )
}
