/** A failure with words for the person, in their language. Every other error's message is for developers. */
export class FriendlyError extends Error {
  constructor(
    readonly friendlyMessage: string,
    message = friendlyMessage,
  ) {
    super(message)
  }
}
