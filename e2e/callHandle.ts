import type {Page} from '@playwright/test'

type Handles = {crmTest?: Record<string, (...args: unknown[]) => unknown>}

/** What a browser cannot do is played by the app's stand-ins; they are there once the app has started. */
export async function callHandle(page: Page, name: string, ...args: unknown[]) {
  await page.waitForFunction(name => Boolean((window as Handles).crmTest?.[name]), name)
  return page.evaluate(([name, args]) => (window as Handles).crmTest?.[name]?.(...args), [name, args] as const)
}
