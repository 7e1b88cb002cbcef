import {useState} from 'react'
import {useNavLayout} from './useNavLayout'
import {useNavPreferenceStore} from './useNavPreferenceStore'

const isSame = (some: readonly string[], others: readonly string[]) =>
  some.length === others.length && some.every((key, index) => key === others[index])

/** The bottom bar and the shortcuts as the editor shows them, before they are saved. */
export function useNavLayoutDraft() {
  const {tabSlots, selectedShortcutKeys, availableModules} = useNavLayout()
  const savedSlots: string[] = tabSlots.map(({key}) => key)
  // Null: not touched yet. An empty list is a choice too.
  const [ownSlots, setOwnSlots] = useState<string[] | null>(null)
  const [ownShortcuts, setOwnShortcuts] = useState<string[] | null>(null)
  const slotKeys = ownSlots ?? savedSlots
  const shortcutKeys = ownShortcuts ?? selectedShortcutKeys
  const moduleOf = (key?: string) => availableModules.find(module => module.key === key)

  return {
    availableModules,
    slots: [moduleOf(slotKeys[0]), moduleOf(slotKeys[1])] as const,
    /** Also the keys of modules that can't be shown: they are saved again as they are. */
    shortcutKeys,
    shortcuts: shortcutKeys.map(moduleOf).filter(module => module !== undefined),
    changed: !isSame(slotKeys, savedSlots) || !isSame(shortcutKeys, selectedShortcutKeys),
    setSlot(position: 0 | 1, key: string) {
      setOwnSlots(position === 0 ? [key, ...slotKeys.slice(1)] : [...slotKeys.slice(0, 1), key])
    },
    toggleShortcut(key: string) {
      const others = shortcutKeys.filter(each => each !== key)
      setOwnShortcuts(others.length < shortcutKeys.length ? others : [...shortcutKeys, key])
    },
    save: () => useNavPreferenceStore.getState().save({tabSlots: slotKeys, homeShortcuts: shortcutKeys}),
  }
}

export type NavLayoutDraft = ReturnType<typeof useNavLayoutDraft>
