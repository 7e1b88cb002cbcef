import {useState} from 'react'
import {toggled} from '@/design/picking/toggled'

/** Which rows of a list are ticked, in the order of the ticks. One that leaves the list leaves the selection. */
export function useSelection(rows: readonly {id: string}[]) {
  const [selectionMode, setSelectionMode] = useState(false)
  const [ticked, setTicked] = useState<string[]>([])
  const loaded = new Set(rows.map(({id}) => id))
  const selectedIdList = ticked.filter(id => loaded.has(id))
  if (selectedIdList.length < ticked.length) setTicked(selectedIdList)

  const allSelected = loaded.size > 0 && selectedIdList.length === loaded.size
  return {
    selectionMode,
    selectedIdList,
    selectedIds: new Set(selectedIdList),
    allSelected,
    enterSelection: () => setSelectionMode(true),
    toggleSelect: (id: string) => setTicked(ids => toggled(ids, id)),
    toggleSelectAll: () => setTicked(allSelected ? [] : [...loaded]),
    clearSelectedIds: () => setTicked([]),
    exitSelection: () => {
      setSelectionMode(false)
      setTicked([])
    },
  }
}
