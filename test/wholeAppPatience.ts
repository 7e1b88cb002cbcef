/** For a test that draws the whole app: on a new machine it first has to compile it. */
export const WHOLE_APP_PATIENCE = 240_000
