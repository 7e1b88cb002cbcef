import {expect, type Locator, type Page} from '@playwright/test'

export async function centreOf(locator: Locator) {
  const box = await locator.boundingBox()
  if (!box) throw new Error('The row is not on the screen.')
  return [box.x + box.width / 2, box.y + box.height / 2] as const
}

export async function lift(page: Page, row: Locator) {
  await row.hover()
  await page.mouse.down()
  await page.waitForTimeout(300)
}

/** Swipes the card that shows this to the left, which uncovers its actions. */
export async function swipeCard(page: Page, onCard: Locator) {
  await onCard.hover()
  const [, y] = await centreOf(onCard)
  await page.mouse.move(300, y)
  await page.mouse.down()
  await page.mouse.move(60, y, {steps: 6})
  await page.mouse.up()
}

/** Holds a card until its actions come, and takes one. */
export async function chooseOnCard(page: Page, card: Locator, action: string) {
  const actions = page.getByRole('dialog', {name: 'Actions', exact: true})
  await lift(page, card.getByText(/./).first())
  await expect(actions).toBeVisible()
  await page.mouse.up()
  await actions.getByRole('button', {name: action, exact: true}).click()
}

/** Holds a row until it is lifted, and lets it go in the place of another. */
export async function dragAbove(page: Page, row: Locator, target: Locator) {
  await lift(page, row)
  const to = await centreOf(target)
  await page.mouse.move(...to, {steps: 10})
  await page.mouse.up()
  await expect.poll(async () => (await centreOf(row))[1]).toBe(to[1])
}
