/** A browser's picture and sound elements send none: what needs a header is fetched first, and given as a blob. */
export const mediaSendsHeaders: boolean = false
