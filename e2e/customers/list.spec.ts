import type {Page} from '@playwright/test'
import type {LoggedRequest} from '../../sample-server/control'
import {centreOf, dragAbove, lift} from '../dragging'
import {button, expect, tab, test, type App} from '../fixtures'

// So high that the list draws all twenty cards of a page without being scrolled.
test.use({viewport: {width: 390, height: 1000}})

const cards = (page: Page) => page.getByRole('listitem')
const asked = (requests: LoggedRequest[], key: string) => requests.map(({query}) => query[key])
// A busy browser tells the list its new height late, which may then ask a page ahead: no test counts on there being none.
const firstPages = (requests: LoggedRequest[]) => requests.filter(({query}) => query.page === '1')

async function openCustomers(app: App, page: Page, email = 'layla@orvix.demo') {
  await app.signIn(email)
  await tab(page, 'Customers').click()
}

test('customers come page by page, and the pool is another list', async ({app, page}) => {
  const requests = () => app.server.control.requests('/customers')
  await openCustomers(app, page)
  await expect(tab(page, 'Mine')).toHaveAttribute('aria-selected', 'true')
  await expect(tab(page, 'Assigned')).toBeHidden()
  await expect(page.getByText('420 total')).toBeVisible()
  await expect(cards(page)).toHaveCount(20)
  const stages = cards(page).getByText(/^(Negotiation|Signed|First contact|Design|Quote)$/)
  await expect(stages.first()).toHaveText('Negotiation')

  await cards(page).last().scrollIntoViewIfNeeded()
  await expect.poll(() => asked(requests(), 'page').slice(0, 2)).toEqual(['1', '2'])

  await tab(page, 'Public sea').click()
  await expect(page.getByText('25 total')).toBeVisible()
  await expect(page.getByText('Rashid Al Mansoori')).toBeHidden()
  await expect(stages).toHaveCount(0)
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('End of list')).toBeVisible({timeout: 500})
  }).toPass()
})

test('hundreds of customers are scrolled to their end, each page asked for once', async ({app, page}) => {
  test.slow()
  await openCustomers(app, page)
  await cards(page).first().hover()
  await expect(async () => {
    await page.mouse.wheel(0, 100_000)
    await expect(page.getByText('End of list')).toBeInViewport({timeout: 100})
  }).toPass({intervals: [50]})
  expect(asked(app.server.control.requests('/customers'), 'page')).toEqual(Array.from({length: 21}, (_, index) => `${index + 1}`))
})

test('in Arabic and in the dark a card begins at the right, on a dark ground', async ({app, page}) => {
  await page.emulateMedia({colorScheme: 'dark'})
  await page.addInitScript(() => localStorage.setItem('direction', 'rtl'))
  await app.signIn('fatima@orvix.demo')
  await tab(page, 'العملاء').click()
  await tab(page, 'القائمة العامة').click()
  const card = cards(page).first().locator('[tabindex]').first()
  await expect(card).toHaveCSS('background-color', 'rgb(30, 41, 59)')
  const [x] = await centreOf(cards(page).getByRole('button').first())
  expect(x).toBeGreaterThan(page.viewportSize()!.width / 2)
})

test('who leads others has their customers on a tab of their own', async ({app, page}) => {
  const {control} = app.server
  await openCustomers(app, page, 'sara@orvix.demo')
  await expect(page.getByText("You don't own any customers yet.")).toBeVisible()
  await tab(page, 'Assigned').click()
  await expect(page.getByText('552 total')).toBeVisible()
  expect(asked(firstPages(control.requests('/customers')), 'scope')).toEqual(['my', undefined])

  control.failNext('/customers', {status: 200, body: {code: 0, data: {records: null, total: null}}})
  await button(page, 'Refresh').click()
  // The same text as in an empty pool, as on the web.
  await expect(page.getByText('No customers are available in the public sea right now.')).toBeVisible()
})

test('a typed telephone number is asked for once, after the pause', async ({app, page}) => {
  const requests = () => app.server.control.requests('/customers')
  await openCustomers(app, page)
  await expect(cards(page)).toHaveCount(20)
  const search = page.getByRole('textbox')
  await search.pressSequentially('0565550001', {delay: 30})
  await expect(cards(page)).toHaveCount(1)
  expect(asked(firstPages(requests()), 'keyword')).toEqual([undefined, '0565550001'])

  await button(page, 'Clear').click()
  await expect(cards(page).nth(19)).toBeAttached()
  expect(asked(firstPages(requests()), 'keyword')).toEqual([undefined, '0565550001', undefined])
})

test('people choose and order what their cards show', async ({app, page}) => {
  await openCustomers(app, page)
  const first = cards(page).first()
  await expect(first).toContainText(/Al Noor Interiors.*Al Wasl Road/)

  await button(page, 'More').click()
  await button(page, 'Display fields').click()
  const field = (name: string) => page.getByRole('switch', {name, exact: true})
  await field('Customer no.').click()
  await expect(page.getByText('5/5 selected')).toBeVisible()
  await field('Owner').click()
  await expect(page.getByText('A card shows at most 5 fields — turn one off first')).toBeVisible()
  await expect(field('Owner')).not.toBeChecked()

  await field('Phone').click()
  await dragAbove(page, field('Address'), field('Company'))
  app.server.control.failNext('PUT /user-preferences/card-fields/customers')
  await button(page, 'Save').click()
  await expect(page.getByRole('dialog').getByText('Could not save, please try again')).toBeVisible()
  await expect(field('Phone')).not.toBeChecked()
  await button(page, 'Save').click()
  await expect(page.getByText('Display fields saved')).toBeVisible()
  const chosen = /Al Wasl Road.*Al Noor Interiors.*Referral.*KH-\d{5}/
  await expect(first).toContainText(chosen)
  await expect(first.getByRole('button', {name: /Call/})).toBeHidden()

  await page.reload()
  await expect(first).toContainText(chosen)
})

test('two quick taps open a customer once, and Back shows the list where it was', async ({app, page}) => {
  await openCustomers(app, page)
  const customer = cards(page).nth(9)
  await customer.scrollIntoViewIfNeeded()
  const place = await customer.boundingBox()
  await customer.getByText(/./).first().evaluate((name: HTMLElement) => {
    name.click()
    name.click()
  })
  await expect(page).toHaveURL(/\/customers\/c\d+$/)
  await button(page, 'Back').click()
  await expect(customer).toBeVisible()
  expect(await customer.boundingBox()).toEqual(place)
})

test('on a small phone the fields scroll on under a held one, which stays under the finger', async ({app, page}) => {
  await page.setViewportSize({width: 360, height: 600})
  await openCustomers(app, page)
  await button(page, 'More').click()
  await button(page, 'Display fields').click()
  const field = (name: string) => page.getByRole('switch', {name, exact: true})
  // Waits for the sheet to stand: reaching for a row while it rises would scroll the fields.
  await button(page, 'Save').hover()
  await lift(page, field('Company'))
  const [[x], [, firstPlace], [, footer]] = await Promise.all([
    centreOf(field('Company')),
    centreOf(field('Phone')),
    centreOf(button(page, 'Save')),
  ])
  const finger = footer - 70
  await page.mouse.move(x, finger, {steps: 10})
  await expect.poll(async () => (await centreOf(field('Phone')))[1]).toBeLessThan(firstPlace - 150)
  await expect.poll(async () => Math.abs((await centreOf(field('Company')))[1] - finger)).toBeLessThan(15)
})

test('what could not be loaded says why, and can be asked for again', async ({app, page}) => {
  const {control} = app.server
  control.failNext('/customers', {status: 409, body: {message: 'The list is being moved'}})
  await openCustomers(app, page)
  const empty = page.getByText('Failed to load').locator('..')
  await expect(empty).toContainText(/Failed to load\s*The list is being moved/)
  await page.context().setOffline(true)
  await button(page, 'Refresh').click()
  await expect(empty).toContainText(/Failed to load\s*Can't reach the server/)
  await page.context().setOffline(false)
  await button(page, 'Retry').click()
  await expect(cards(page)).toHaveCount(20)

  control.failNext('/customers', {status: 400})
  await cards(page).last().scrollIntoViewIfNeeded()
  await expect(page.getByText('Load failed')).toBeVisible()
  await expect(page.getByText('End of list')).toBeHidden()
  await button(page, 'Retry').click()
  await expect(button(page, 'Retry')).toBeHidden()
  await expect.poll(() => asked(control.requests('/customers'), 'page').slice(0, 4)).toEqual(['1', '1', '2', '2'])
  await expect(cards(page).nth(20)).toBeVisible()
})

test('stages that were refused come with a refresh', async ({app, page}) => {
  const FIELDS = '/field-config/customers'
  const {control} = app.server
  control.failNext(FIELDS, {status: 403})
  await openCustomers(app, page)
  await expect(cards(page).first()).toContainText('tandan')
  await button(page, 'Refresh').click()
  await expect(cards(page).first()).toContainText('Negotiation')
  await button(page, 'Refresh').click()
  await expect.poll(() => firstPages(control.requests('/customers'))).toHaveLength(3)
  expect(control.requests(FIELDS)).toHaveLength(2)
})

test('a list goes on past its first rows in a browser that is never idle', async ({app, page}) => {
  await page.addInitScript(() => (window.requestIdleCallback = () => 1))
  await openCustomers(app, page)
  await expect(cards(page)).toHaveCount(20)
})

test('for a screen reader the list is its cards, without the button above them', async ({app, page}) => {
  await openCustomers(app, page)
  await expect(cards(page)).toHaveCount(20)
  const list = page.getByRole('list')
  await expect(list).toHaveAttribute('aria-owns', await cards(page).evaluateAll(all => all.map(({id}) => id).join(' ')))
  await expect(list).toBeEmpty()
})

test('a list that reaches its end while it is refreshed goes on by itself', async ({app, page}) => {
  const {control} = app.server
  await openCustomers(app, page)
  await expect(cards(page)).toHaveCount(20)
  control.hold('/customers')
  await button(page, 'Refresh').click()
  await cards(page).last().scrollIntoViewIfNeeded()
  await expect(page.getByRole('progressbar').last()).toBeInViewport()
  control.release('/customers')
  await expect.poll(() => asked(control.requests('/customers'), 'page').slice(0, 3)).toEqual(['1', '1', '2'])
})

test('a tap on an address opens the map, one beside it the customer', async ({app, page, context}) => {
  await context.route('https://maps.google.com/**', route => route.fulfill({body: 'Map'}))
  await openCustomers(app, page)
  const map = page.waitForEvent('popup')
  await button(page, 'Open Map').first().click()
  expect(new URL((await map).url()).searchParams.get('q')).toMatch(/^25\.\d+,55\.\d+$/)
  await expect(page).not.toHaveURL(/customers/)
  await cards(page).getByText('Rashid Al Mansoori').click()
  await expect(page).toHaveURL(/customers\/./)
})

test('fields that were set back but not saved are there again', async ({app, page}) => {
  await openCustomers(app, page)
  const openFields = async () => {
    await button(page, 'More').click()
    await button(page, 'Display fields').click()
  }
  const shown = () => page.getByRole('switch', {checked: true}).evaluateAll(all => all.map(one => one.ariaLabel))
  await openFields()
  for (const name of ['Company', 'Phone', 'Address', 'Tags']) await page.getByRole('switch', {name}).click()
  await button(page, 'Save').click()
  await expect(cards(page).first()).not.toContainText('Al Noor Interiors')

  await openFields()
  await button(page, 'Reset to default').click()
  await expect.poll(shown).toEqual(['Company', 'Phone', 'Address', 'Tags'])
  await button(page, 'close').click()
  await openFields()
  await expect.poll(shown).toEqual([])
})
