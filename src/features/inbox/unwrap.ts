import type {ApiAnswer} from '@/core/http/apiClient'

/** The inbox refused a call that reached it. */
export class WaBusinessError extends Error {
  constructor(
    message: string,
    readonly data: unknown,
  ) {
    super(message)
    this.name = 'WaBusinessError'
  }
}

/** The `data` of an inbox answer. The inbox tells its refusals by `code`, also in an answer with a status of success. */
export function unwrap<Data>({data: body}: ApiAnswer<Data | null>): Data | undefined {
  if (!body) return undefined
  if (body.code !== 0) throw new WaBusinessError(body.message || 'request failed', body.data ?? null)
  return body.data ?? undefined
}
