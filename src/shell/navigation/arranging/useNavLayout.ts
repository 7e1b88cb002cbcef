import {useEffect} from 'react'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {resolveHomeShortcutLayout, resolveTabSlots} from './navLayout'
import {useAvailableNavModules, useNavGates} from '@/shell/navigation/useAvailableNavModules'
import {useNavPreferenceStore} from './useNavPreferenceStore'

/** How the signed-in person has arranged the bottom bar and the shortcuts; the defaults until that is known. */
export function useNavLayout() {
  const identity = useIdentity()
  const {preference, loaded, loading, load} = useNavPreferenceStore()
  const availableModules = useAvailableNavModules()
  const {whatsappInbox} = useNavGates()

  useEffect(() => {
    if (identity && !loaded) void load()
  }, [identity, loaded, load])

  const tabSlots = resolveTabSlots(preference?.tabSlots, availableModules, {whatsappInbox})
  const slotKeys = tabSlots.map(({key}) => key)
  const shortcuts = resolveHomeShortcutLayout(preference?.homeShortcuts, availableModules, slotKeys)
  const defaultKeys: string[] = shortcuts.modules.map(({key}) => key)
  return {
    tabSlots,
    homeShortcuts: shortcuts.modules,
    availableModules,
    /** What the editor begins with: the saved list as it is, with keys that can't be shown. */
    selectedShortcutKeys: shortcuts.usedDefault ? defaultKeys : (preference?.homeShortcuts ?? []),
    loading,
  }
}
