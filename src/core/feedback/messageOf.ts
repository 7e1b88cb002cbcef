/** What a failure says, for logs and for developers. */
export const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))
