import {expect, type Locator} from '@playwright/test'

/** Turns the wheel over a long list, from one of its rows on, until the target is drawn. */
export async function scrollTo(target: Locator, from: Locator) {
  await from.hover()
  await expect(async () => {
    await target.page().mouse.wheel(0, 2000)
    await expect(target).toBeAttached({timeout: 200})
  }).toPass({intervals: [50]})
}
