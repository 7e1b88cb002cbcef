import {translate} from '@/core/language/i18n'
import {FriendlyError} from './FriendlyError'

/** What a failure says to the person: its own friendly words, else the fallback. */
export const failureText = (failure: unknown, fallback = translate('errors.unknown')) =>
  (failure instanceof FriendlyError && failure.friendlyMessage) || fallback
