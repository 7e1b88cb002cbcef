import type {TextKey} from '@/core/language/i18n'

/** Each channel has catalog keys of its own for these. */
export type ChatTexts = Record<
  | 'title'
  | 'closedBadge'
  | 'cardTitle'
  | 'windowLeftMinutes'
  | 'windowLeftHours'
  | 'windowClosed'
  | 'chatError'
  | 'retrySend'
  | 'chatEmpty'
  | 'allLoaded'
  | 'replyTab'
  | 'noteTab'
  | 'notePlaceholder'
  | 'saveNote'
  | 'noteSaved'
  | 'actionFailed'
  | 'claim'
  | 'claimed'
  | 'transfer'
  | 'release'
  | 'releaseConfirm'
  | 'released'
  | 'close'
  | 'closeConfirm'
  | 'closed'
  | 'reopen'
  | 'reopened',
  TextKey
>
