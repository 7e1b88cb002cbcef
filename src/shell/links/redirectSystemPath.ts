/** Sees every address that the system hands to the app, before any screen does. */
export function redirectSystemPath({path}: {path: string; initial: boolean}) {
  return path
}
