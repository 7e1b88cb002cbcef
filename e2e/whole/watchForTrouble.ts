import type {Page} from '@playwright/test'
import {expect} from '../fixtures'

/** Waits until the page has drawn what it knows. */
export const drawn = (page: Page) =>
  page.evaluate(() => new Promise(resolve => requestAnimationFrame(() => requestIdleCallback(resolve, {timeout: 500}))))

/** Runs in the page: tells each toast and each line of error, however short its life. */
function reportAlerts() {
  const report = (window as unknown as {reportAlert: (text: string) => void}).reportAlert
  const tell = () => document.querySelectorAll('[role=alert]').forEach(({textContent}) => textContent && report(textContent))
  new MutationObserver(tell).observe(document, {subtree: true, childList: true, characterData: true})
}

/** Call it before the app opens. The answer waits for the calls under way, and gives every refusal and toast so far. */
export async function watchForTrouble(page: Page): Promise<() => Promise<string[]>> {
  const trouble = new Set<string>()
  const underWay = new Set<unknown>()
  const isCall = (address: string) => new URL(address).pathname.startsWith('/api/')
  page.on('request', request => isCall(request.url()) && underWay.add(request))
  page.on('requestfinished', request => underWay.delete(request))
  page.on('requestfailed', request => underWay.delete(request))
  page.on('response', answer => isCall(answer.url()) && answer.status() >= 400 && trouble.add(`${answer.status()} ${answer.url()}`))
  await page.exposeBinding('reportAlert', (_, text: string) => void trouble.add(text))
  await page.addInitScript(reportAlerts)

  return async () => {
    // An answer may be drawn into something that asks in its turn.
    for (await drawn(page); underWay.size > 0; await drawn(page)) await expect.poll(() => underWay.size, {intervals: [25]}).toBe(0)
    return [...trouble]
  }
}
