/** `held` itself when `fresh` says the same: nothing is then drawn anew for it. */
export const orSame = <Value>(held: Value, fresh: Value): Value => (JSON.stringify(held) === JSON.stringify(fresh) ? held : fresh)
