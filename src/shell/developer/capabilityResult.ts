export interface CapabilityResult {
  ok: boolean
  /** For developers, always in Chinese. */
  message: string
}

export const passed = (message: string): CapabilityResult => ({ok: true, message})
export const failed = (message: string): CapabilityResult => ({ok: false, message})

interface Permission {
  granted: boolean
}

/** Asks the person only when they have not agreed before. */
export async function isGranted(read: () => Promise<Permission>, request: () => Promise<Permission>) {
  return (await read()).granted || (await request()).granted
}
