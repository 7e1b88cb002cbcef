import {useLanguage, useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {PickList} from '@/design/picking/PickList'
import {PickNotice} from '@/design/picking/PickNotice'
import type {PickRowContent} from '@/design/picking/PickRow'
import type {RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import type {RegionTrail} from './useRegionTrail'

interface RegionListProps {
  level: RegionTrail['level']
  endOf: (region: RegionOption) => Pick<PickRowContent, 'trailing' | 'endButton'>
  onPick: (region: RegionOption) => void
}

/** The rows of one level, in both region sheets. */
export function RegionList({level, endOf, onPick}: RegionListProps) {
  const t = useT()
  const lang = useLanguage()
  const failure = level.error && <PickNotice text={t('common.loadFailed')} onRetry={level.reload} />
  return (
    <PickList
      long
      items={level.data ?? []}
      instead={level.loading ? <DvSpinner /> : failure}
      keyOf={region => region.value}
      rowOf={region => ({label: labelText(region.label, lang), color: 'primary', ...endOf(region)})}
      onPick={onPick}
    />
  )
}
