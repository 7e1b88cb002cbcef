/** A server of another origin would have to allow each further header. */
export const apiHeaders: Record<string, string> = {}
