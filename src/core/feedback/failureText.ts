import {translate} from '@/core/language/i18n'
import {messageOf} from './messageOf'

/** What a failure says to the person. An error whose message is for developers has a `friendlyMessage` beside it. */
export function failureText(failure: unknown, fallback = translate('errors.unknown')) {
  const {friendlyMessage} = Object(failure) as {friendlyMessage?: string}
  return (friendlyMessage ?? messageOf(failure)) || fallback
}
