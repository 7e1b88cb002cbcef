/** A browser lends the file itself. */
export const copyOfPicked = async ({uri}: {uri: string; name?: string}): Promise<string> => uri
