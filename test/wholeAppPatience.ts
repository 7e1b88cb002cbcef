/** For a test that draws the whole app, or a large page of it: on a new machine it first has to compile it. */
export const WHOLE_APP_PATIENCE = 240_000
