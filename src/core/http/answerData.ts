import type {HttpAnswer} from './httpTransport'

/** The `data` of an answer's envelope; nothing when the server sent something else, such as an empty body. */
export function answerData<Data>({data: body}: HttpAnswer): Data | undefined {
  return (Object(body) as {data?: Data | null}).data ?? undefined
}

/** For calls that some servers answer without an envelope. Where there is one, its `data` is the answer, also null. */
export function answerDataOrBody<Data>({data: body}: HttpAnswer): Data | undefined {
  const {data} = 'data' in Object(body) ? (body as {data: unknown}) : {data: body || undefined}
  return (data as Data | null) ?? undefined
}
