/** Expo's modules put "Call to function … has been rejected. → Caused by: " before the reason of a failure. */
export async function withPlainReason<T>(work: Promise<T>): Promise<T> {
  try {
    return await work
  } catch (error) {
    const message = error instanceof Error ? error.message : ''
    throw new Error(message.split('Caused by: ').at(-1)?.trim(), {cause: error})
  }
}
