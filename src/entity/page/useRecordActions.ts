import {useRuntimeText} from '@/core/language/useT'
import {actionLabelOf, type CardActionDef} from '@/entity/cardActions/actionRegistry'
import type {DetailBarAction} from './BottomActionBar'

/** What an action does, by its key; with its icon under More. Without an entry it isn't offered. */
type PageHandlers = Record<string, Pick<DetailBarAction, 'icon' | 'onPress'> | false>

/** The actions of a record's card (see `useCardActions`) for the bar of its page: in the order given, each once. */
export function useRecordActions(actions: readonly (CardActionDef | null)[], handlers: PageHandlers): DetailBarAction[] {
  const runtimeText = useRuntimeText()
  const keys = new Set(actions.flatMap(action => action?.key ?? []))
  return [...keys].flatMap(key => {
    const handler = handlers[key]
    if (!handler) return []
    return {key, label: actionLabelOf(runtimeText, key), ...handler}
  })
}
