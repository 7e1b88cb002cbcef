import {router, type Href} from 'expo-router'
import {trackEvent} from '@/core/feedback/eventRing'
import {showToast} from '@/core/feedback/toastStore'
import {pathTo} from '@/core/http/path'
import {translate} from '@/core/language/i18n'
import {resolveTodoRoute, type TodoRoute} from './resolveTodoRoute'
import type {TodoAction, TodoItem} from './todoService'
import type {TodoListState} from './useTodoList'

const sayComingSoon = () => showToast({message: translate('common.comingSoon'), kind: 'info'})

const open = (route: TodoRoute | null) => (route ? router.navigate(route as Href) : sayComingSoon())

const withOpenFollow = (route: TodoRoute): TodoRoute =>
  typeof route === 'string' ? `${route}?openFollow=1` : {...route, params: {...route.params, openFollow: '1'}}

/** What a to-do's card and its buttons do. */
export function todoHandlers({resolve, snooze}: Pick<TodoListState, 'resolve' | 'snooze'>) {
  function onCardPress(item: TodoItem) {
    trackEvent('home.todo.card.press', {source: item.source, entityType: item.entityType})
    open(resolveTodoRoute(item))
  }

  function onCardAction(item: TodoItem, {type}: TodoAction) {
    trackEvent('home.todo.card.action', {source: item.source, action: type})
    switch (type) {
      // The decision is taken on the dispatch's page, with all its facts in sight.
      case 'accept':
      case 'reject': {
        const dispatch = pathTo('/dispatch', item.entityId)
        return dispatch ? open(dispatch) : undefined
      }
      case 'followup': {
        const route = resolveTodoRoute(item)
        return open(route && withOpenFollow(route))
      }
      case 'complete':
        return void resolve(item)
      case 'view':
        return onCardPress(item)
      default:
        return sayComingSoon()
    }
  }

  function onSnooze(item: TodoItem, snoozeUntil: string) {
    trackEvent('home.todo.snooze', {source: item.source})
    void snooze(item, snoozeUntil)
  }

  return {onCardPress, onCardAction, onSnooze}
}

export type TodoHandlers = ReturnType<typeof todoHandlers>
