/** The phone's picture views and players send headers with their requests. */
export const mediaSendsHeaders: boolean = true
