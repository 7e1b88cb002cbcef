/** A browser lends the file itself. */
export const copyOfPicked = async ({uri}: {uri: string; name?: string; size?: number}): Promise<string> => uri
