type Handle = (...args: never[]) => unknown

const handles: Record<string, Handle> = {}
Object.assign(window, {crmTest: handles})

/** What a browser has no means for can be tried with `window.crmTest[name]`, from a test or by hand. */
export function registerTestHandle(name: string, handle: Handle) {
  handles[name] = handle
}
