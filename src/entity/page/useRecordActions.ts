import {useRuntimeText} from '@/core/language/useT'
import {actionLabelOf, type ActionEntity} from '@/entity/cardActions/actionRegistry'
import {useCardActions} from '@/entity/cardActions/useCardActions'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {DetailBarAction} from './BottomActionBar'

/** What an action does, with its icon under More if it has one. Without an entry it isn't offered. */
type PageHandlers = Record<string, (() => void) | Pick<DetailBarAction, 'icon' | 'onPress'> | false>

/**
 * The actions of a record's card for the bar of its page, in this person's order. With `primaryFirst` the card's own
 * button leads, which in the pool is Claim even without the right.
 */
export function useRecordActions(
  entityType: ActionEntity,
  scope: CustomerListScope,
  handlers: PageHandlers,
  {primaryFirst = false} = {},
): DetailBarAction[] {
  const runtimeText = useRuntimeText()
  const {primaryAction, fullActions} = useCardActions(entityType, scope)
  const ordered = primaryFirst && primaryAction ? [primaryAction, ...fullActions] : fullActions
  return [...new Set(ordered.map(({key}) => key))].flatMap(key => {
    const handler = handlers[key]
    if (!handler) return []
    return {key, label: actionLabelOf(runtimeText, key), ...(typeof handler === 'function' ? {onPress: handler} : handler)}
  })
}
