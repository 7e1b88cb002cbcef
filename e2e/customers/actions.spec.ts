import type {Page} from '@playwright/test'
import {centreOf, dragAbove, lift, swipeCard} from '../dragging'
import {button, expect, tab, test, type App} from '../fixtures'

/** Layla's customer with one open opportunity. */
const GRACE = {name: 'Grace Clarke', number: 'KH-00001'}

const cards = (page: Page) => page.getByRole('listitem')
const nameOn = (page: Page) => cards(page).first().getByText(/./).first()
const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})

async function openCustomers(app: App, page: Page, email = 'layla@orvix.demo') {
  await app.signIn(email)
  await tab(page, 'Customers').click()
}

async function search(page: Page, text: string) {
  await page.getByRole('textbox').fill(text)
  await expect(cards(page)).toHaveCount(1)
}

async function hold(page: Page) {
  await nameOn(page).hover()
  await page.mouse.down()
  await expect(sheet(page, 'Actions')).toBeVisible()
  await page.mouse.up()
}

async function choose(page: Page, action: string) {
  await hold(page)
  await sheet(page, 'Actions').getByRole('button', {name: action, exact: true}).click()
}

test('a customer claimed in the pool is mine', async ({app, page}) => {
  await openCustomers(app, page)
  await tab(page, 'Public sea').click()
  await expect(page.getByText('25 total')).toBeVisible()
  const name = await nameOn(page).innerText()
  await button(page, 'Claim').first().click()
  await button(page, 'Confirm Claim').click()
  await expect(page.getByText('Claimed successfully')).toBeVisible()
  await expect(page.getByText('24 total')).toBeVisible()
  await tab(page, 'Mine').click()
  await expect(page.getByText('421 total')).toBeVisible()
  await page.getByRole('textbox').fill(name)
  await expect(cards(page).first()).toContainText(name)
})

test('a release warns of the open opportunity, and then puts the customer into the pool', async ({app, page}) => {
  await openCustomers(app, page)
  await search(page, GRACE.number)
  await choose(page, 'Release to Pool')
  await expect(page.getByText(`${GRACE.name} still has open opportunities (1).`)).toBeVisible()
  await expect(button(page, 'Handle now')).toBeVisible()
  await button(page, 'Release anyway').click()
  await expect(cards(page)).toHaveCount(0)
  await tab(page, 'Public sea').click()
  await expect(cards(page)).toContainText([GRACE.name])
})

test('a transferred customer leaves my list for that of the colleague', async ({app, page}) => {
  await openCustomers(app, page)
  await search(page, GRACE.number)
  await choose(page, 'Transfer Owner')
  const owners = sheet(page, 'Choose new owner')
  await owners.getByText('Priya Nair').click()
  await expect(owners).not.toContainText(/Layla Haddad|Tariq Mansour/)
  await button(page, 'Confirm transfer').click()
  await expect(cards(page)).toHaveCount(0)

  await page.evaluate(() => localStorage.clear())
  await openCustomers(app, page, 'priya@orvix.demo')
  await search(page, GRACE.number)
  await expect(cards(page)).toContainText([GRACE.name])
})

test('a customer is deleted after a question; when that fails, the card stays', async ({app, page}) => {
  await openCustomers(app, page, 'sara@orvix.demo')
  await tab(page, 'Assigned').click()
  await search(page, GRACE.number)
  app.server.control.failNext('DELETE /customers/c10001')
  for (const outcome of ['Action failed, please retry', 'Done']) {
    await choose(page, 'Delete')
    await expect(page.getByText(`Delete customer "${GRACE.name}"? This cannot be undone.`)).toBeVisible()
    await button(page, 'Confirm Delete').click()
    await expect(page.getByText(outcome, {exact: true})).toBeVisible()
    await expect(page.getByRole('dialog')).toBeHidden()
  }
  await expect(cards(page)).toHaveCount(0)
})

test('the action dragged to the top is the button of the cards, unless it is Delete', async ({app, page}) => {
  await openCustomers(app, page)
  await expect(cards(page).first().getByRole('button', {name: 'Add Follow-up'})).toBeVisible()
  await hold(page)
  await button(page, 'Action Preferences').click()
  const row = (name: string) => sheet(page, 'Action Preferences').getByText(name, {exact: true})
  await row('Delete').hover()
  const place = await centreOf(row('Delete'))
  await lift(page, row('Delete'))
  await page.mouse.move(...(await centreOf(row('Claim'))), {steps: 10})
  await page.mouse.up()
  await expect(page.getByText('Destructive actions cannot be set as the primary action')).toBeVisible()
  await expect.poll(() => centreOf(row('Delete'))).toEqual(place)

  await dragAbove(page, row('Share'), row('Add Follow-up'))
  await expect(row('Share').locator('..')).toContainText('Primary')
  await button(page, 'Save').click()
  await expect(page.getByText('Action preferences saved')).toBeVisible()
  await page.reload()
  await expect(cards(page).first().getByRole('button', {name: 'Share'})).toBeVisible()
})

test('a swiped card is shared; a browser without a share sheet copies the text', async ({app, page, context}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'share'))
  await openCustomers(app, page)
  await search(page, GRACE.number)
  await swipeCard(page, nameOn(page))
  await button(page, 'Share').click()
  await expect(page.getByText('Link copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`Name: ${GRACE.name}`)
})

test('the first card shows once that it can be swiped', async ({app, page}) => {
  const flag = () => page.evaluate(() => localStorage.getItem('dv.customerSwipeHintShown'))
  await app.signIn('layla@orvix.demo')
  await page.evaluate(() => localStorage.removeItem('dv.customerSwipeHintShown'))
  // The buttons are there for a moment only, so the page itself watches for them.
  const shown = page.waitForFunction(() => document.querySelector('[role=listitem]:has([aria-label=Share])')?.id)
  await tab(page, 'Customers').click()
  expect(await (await shown).jsonValue()).toBe(await cards(page).first().getAttribute('id'))
  await expect.poll(flag).toBe('1')
  await expect(button(page, 'Share')).toBeHidden()
})

test('no card is drawn again for a sheet, a tap in it or a further page', async ({app, page}) => {
  await openCustomers(app, page)
  await expect(cards(page).nth(10)).toBeAttached()
  await page.waitForLoadState('networkidle')
  // React gives an element other properties each time it draws it.
  const wasDrawnAgain = await cards(page)
    .nth(7)
    .evaluateHandle(card => {
      const propsOf = (element: Element) => Object.entries(element).find(([key]) => key.startsWith('__reactProps'))?.[1]
      const before = [...card.querySelectorAll('*')].map(element => ({element, props: propsOf(element)}))
      return () => before.some(({element, props}) => !props || propsOf(element) !== props)
    })
  const expectUntouched = async () => expect(await wasDrawnAgain.evaluate(ask => ask())).toBe(false)

  await button(page, 'Filter').click()
  for (const chip of ['Quote', 'VIP', 'Villa']) await sheet(page, 'Filter').getByRole('button', {name: chip}).click()
  await expectUntouched()
  await button(page, 'close').click()
  await button(page, 'Sort: Smart').click()
  await page.getByRole('radio', {name: 'Smart'}).click()
  await expectUntouched()
  await choose(page, 'Add Tag')
  await page.getByRole('dialog').getByText('Referral').first().click()
  await expectUntouched()
  await button(page, 'Cancel').click()
  await hold(page)
  await button(page, 'Action Preferences').click()
  await button(page, 'Reset to default').click()
  await expectUntouched()
  await button(page, 'close').click()
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(cards(page).nth(20)).toBeAttached({timeout: 500})
  }).toPass()
  await expectUntouched()

  await page.emulateMedia({colorScheme: 'dark'})
  await expect.poll(() => wasDrawnAgain.evaluate(ask => ask())).toBe(true)
})
