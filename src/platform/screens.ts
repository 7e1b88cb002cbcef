/** Phones take screens out of sight by themselves. */
export {}
