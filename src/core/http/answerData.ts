import type {HttpAnswer} from '@/core/http/httpTransport'

/** The `data` of an answer's envelope; nothing when the server sent something else, such as a page or an empty body. */
export function answerData<Data>({data: body}: HttpAnswer): Data | undefined {
  return (Object(body) as {data?: Data | null}).data ?? undefined
}
