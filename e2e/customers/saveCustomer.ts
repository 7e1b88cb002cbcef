import type {Page} from '@playwright/test'
import {button, expect, type App} from '../fixtures'

/** Half a second after a number is loaded or typed, Save is off while it is checked for duplicates: a tap then is lost. */
export async function saveCustomer({server}: App, page: Page, {checks = 1} = {}) {
  await expect.poll(() => server.control.requests('/customers/check-duplicate').length).toBeGreaterThanOrEqual(checks)
  await button(page, 'Save').click()
}
