import {FilterSheet} from '@/entity/filters/FilterSheet'
import {EntityTagFilterSection, type EntityTagFilterSectionProps} from './EntityTagFilterSection'

interface EntityTagFilterSheetProps extends Pick<EntityTagFilterSectionProps, 'entityType' | 'scope' | 'value'> {
  visible: boolean
  onClose: () => void
  /** `onClose` follows. */
  onApply: (tagIds: string[]) => void
}

/** The filter of a list that is narrowed by tags alone. */
export function EntityTagFilterSheet({value, onApply, visible, onClose, ...tags}: EntityTagFilterSheetProps) {
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      maxHeight="80%"
      value={{tagIds: value}}
      onApply={({tagIds = []}) => onApply(tagIds)}
    >
      {({draft, change}) => (
        <EntityTagFilterSection {...tags} value={draft.tagIds ?? []} onChange={tagIds => change({tagIds})} />
      )}
    </FilterSheet>
  )
}
