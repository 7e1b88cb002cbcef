import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {ApiError} from '@/core/http/ApiError'
import {inLine} from '@/core/language/dotted'
import {i18n, translate, type Translate} from '@/core/language/i18n'
import type {ConfirmOptions} from '@/design/sheets/confirmSheet'
import {refreshFigures} from '@/entity/list/announcements'
import type {ActionEntity} from './actionRegistry'

/** What is asked before an action that can't be undone; `action` is its label, `name` that of the record. */
export const actionQuestion = (
  t: Translate,
  entityType: ActionEntity,
  action: string,
  name: string,
): Omit<ConfirmOptions, 'onConfirm'> => ({
  title: t('cardActions.destructiveConfirm.title'),
  body: t('cardActions.destructiveConfirm.message', {
    action,
    entityLabel: t(`cardActions.entityLabel.${entityType}`),
    name,
  }),
  confirmText: t('cardActions.destructiveConfirm.confirmBtn', {action}),
  cancelText: t('cardActions.destructiveConfirm.cancelBtn'),
  destructive: true,
})

/** The body of a question that doesn't name its record by itself. */
export const questionAbout = (name: string, text: string) => `${inLine(name, i18n.language)}\n${text}`

/** How a confirmed action ends: `deleteLead(id).then(actionDone(refresh), actionFailed('lead.delete'))`. */
export const actionDone = (onChanged: () => void, message?: string) => () => {
  showToast({message: message ?? translate('common.actionSuccess'), kind: 'success'})
  refreshFigures()
  onChanged()
}

export const actionFailed = (scope: string) => (error: unknown) => reportFailure(scope, error, {message: refusalText})

/** Why the server has refused an action, in its own words; that the action has failed where it sent none. */
export const refusalText = (error: unknown) =>
  (error instanceof ApiError && error.kind === 'business' && error.serverMessage) || translate('common.actionFailed')
