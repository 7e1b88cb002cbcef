import {useLanguage, useT} from '@/core/language/useT'
import {containsTyped} from '@/design/picking/containsTyped'
import {PickList} from '@/design/picking/PickList'
import {PickRow} from '@/design/picking/PickRow'
import {PickSheetFrame} from '@/design/picking/PickSheetFrame'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {FilterChoice} from './useDashboardFilters'

interface FilterOption {
  id: string
  name?: string
  detail?: string
}

interface FilterPickerSheetProps {
  visible: boolean
  title: string
  placeholder: string
  emptyText: string
  /** Asked at every opening. */
  load: () => Promise<FilterOption[]>
  selectedId?: string
  onClose: () => void
  onChange: (choice: FilterChoice | null) => void
}

const choiceOf = ({id, name}: FilterOption): FilterChoice => ({id: String(id), name: name || String(id)})

/** "All", or one owner or account. "All" is there whatever becomes of the load, so the filter can always be cleared. */
export function FilterPickerSheet(props: FilterPickerSheetProps) {
  const {visible, title, placeholder, emptyText, load, selectedId, onClose, onChange} = props
  const t = useT()
  const {data = [], loading, error, reload} = useLoaded(useLanguage(), load, {enabled: visible, keepData: true})

  function pick(choice: FilterChoice | null) {
    onChange(choice)
    onClose()
  }

  return (
    <PickSheetFrame visible={visible} onClose={onClose} title={title}>
      <PickList
        items={data}
        keyOf={({id}) => String(id)}
        rowOf={option => ({label: choiceOf(option).name, detail: option.detail})}
        look="filled"
        search={{placeholder, matches: ({name, detail}, typed) => containsTyped([name, detail], typed)}}
        firstRows={<PickRow label={t('dashboard.filter.all')} look="filled" chosen={!selectedId} onPress={() => pick(null)} />}
        loading={loading}
        source={{error, reload}}
        emptyText={emptyText}
        chosen={selectedId ? [selectedId] : []}
        onPick={option => pick(choiceOf(option))}
      />
    </PickSheetFrame>
  )
}
