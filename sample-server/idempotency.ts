/** A call that is sent again with the same "Idempotency-Key" is answered again, but carried out only once. */
export function createIdempotency() {
  const answers = new Map<string, Promise<Response>>()

  return async (request: Request, answer: (request: Request) => Promise<Response>): Promise<Response> => {
    const key = request.headers.get('Idempotency-Key')
    if (!key || request.method === 'GET') return answer(request)
    const call = `${request.method} ${request.url} ${key}`
    const first = answers.get(call) ?? answer(request)
    answers.set(call, first)
    const response = await first
    // What was refused may be tried again.
    if (!response.ok) answers.delete(call)
    return response.clone()
  }
}
