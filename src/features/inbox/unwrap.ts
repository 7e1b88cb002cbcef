import {FriendlyError} from '@/core/feedback/FriendlyError'
import type {ApiAnswer} from '@/core/http/apiClient'
import {ApiError} from '@/core/http/ApiError'
import {fieldsIn, isText} from '@/core/http/listIn'

/** The inbox refused a call that reached it. */
export class WaBusinessError extends FriendlyError {
  constructor(
    friendlyMessage: string,
    readonly data: unknown,
  ) {
    super(friendlyMessage, friendlyMessage || 'request failed')
    this.name = 'WaBusinessError'
  }
}

/** The `data` of an inbox answer. The inbox tells its refusals by `code`, also in an answer with a status of success. */
export function unwrap<Data>({data: body}: ApiAnswer<Data | null>): Data | undefined {
  if (!body) return undefined
  if (body.code !== 0) throw new WaBusinessError(isText(body.message) ? body.message : '', body.data ?? null)
  return body.data ?? undefined
}

/** For the calls that link a conversation, which some servers answer without a `code`: only a number refuses. */
export function throwIfRefused(answer: ApiAnswer<unknown>) {
  if (typeof answer.data?.code === 'number') unwrap(answer)
}

/** The server has said no. Without an answer, after a time-out or a server error, nobody knows what it has done. */
export function isRefusal(error: unknown) {
  const status = error instanceof ApiError ? (error.status ?? 0) : 0
  return error instanceof WaBusinessError || (status >= 400 && status < 500 && status !== 408)
}

/** What a refusal says under `key`. That the key is there tells the kind of refusal, also when its value is null. */
export function refusalWith(error: unknown, key: 'ownerId' | 'windowClosed' | 'id'): Record<string, unknown> | null {
  const details = fieldsIn(error instanceof WaBusinessError && error.data)
  return key in details ? details : null
}
