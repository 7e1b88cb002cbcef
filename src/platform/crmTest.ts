/** The phone has no handles for tests. */
export function registerTestHandle(_name: string, _handle: (...args: never[]) => unknown) {}
