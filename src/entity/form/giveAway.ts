import type {CallOptions} from '@/core/http/apiClient'
import {isOutOfSight} from '@/core/http/ApiError'
import {onlyOnce} from '@/core/http/onlyOnce'
import {QUIETLY} from '@/entity/loading/useQuietRefresh'

/**
 * Sends an `edit` that makes a colleague the owner. Whoever can't see the record any more at the next try after a lost
 * answer has given it away: they aren't told that it is gone.
 */
export const giveAway = <Stored>(
  edit: {id: string},
  send: () => Promise<Stored>,
  read: (id: string, options: CallOptions) => Promise<unknown>,
) =>
  onlyOnce(`gift ${JSON.stringify(edit)}`, send, () => read(edit.id, QUIETLY).then(() => false, isOutOfSight)).then(stored =>
    stored === true ? undefined : (stored as Stored),
  )
