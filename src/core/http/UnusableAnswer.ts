/** The server has answered with success, but without what the call was for. The message is for the log alone. */
export class UnusableAnswer extends Error {
  readonly friendlyMessage = ''
}
