/** A phone is ready by itself. */
export {}
