import type {Page} from '@playwright/test'
import {button, expect, tab, test} from '../fixtures'

const text = (page: Page, words: string) => page.getByText(words, {exact: true})
const chip = (page: Page, words: string) => page.getByRole('button', {name: words})
/** The label with its figure and trend. */
const tile = (page: Page, label: string) => text(page, label).locator('..')
const sheet = (page: Page) => page.getByRole('dialog')
const day = (page: Page, number: number) => sheet(page).getByRole('button').filter({hasText: new RegExp(`^${number}$`)})

async function choosePreset(page: Page, preset: string) {
  await chip(page, '📅').click()
  await sheet(page).getByRole('button', {name: preset}).click()
  await button(page, 'Confirm').click()
  await expect(sheet(page)).toBeHidden()
}

test('sales of this month, narrowed by dates and a rep; traffic keeps the dates alone', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/dashboard')
  await expect(page.getByRole('tab')).toHaveText(['Traffic', 'Sales', 'My Insights'])
  await expect(chip(page, 'This month')).toBeVisible()
  for (const words of ['New customers', 'Contacted', 'Quoted']) await expect(text(page, words)).toBeVisible()
  await expect(text(page, 'Layla Haddad (You)')).toHaveCount(3)

  const amount = tile(page, 'Opp. amount')
  const thisMonth = await amount.innerText()
  await choosePreset(page, 'Last month')
  const lastMonth = await amount.innerText()
  await chip(page, 'Sales rep: All').click()
  await page.getByRole('radio', {name: 'Khalid Al Suwaidi'}).click()
  await expect(chip(page, 'Sales rep: Khalid')).toBeVisible()
  expect(new Set([thisMonth, lastMonth, await amount.innerText()]).size).toBe(3)

  await tab(page, 'Traffic').click()
  await expect(text(page, 'Non-ad leads')).toBeVisible()
  await expect(chip(page, 'Traffic owner: All')).toBeVisible()
  const [onSales, onTraffic] = app.server.control.requests('/dashboard/summary').slice(-2)
  expect(onSales?.query).toEqual({...onTraffic?.query, ownerId: 'u-khalid'})
  expect(Object.keys(onTraffic?.query ?? {})).toEqual(['startDate', 'endDate'])
})

test('traffic warns of unconverted spend, is narrowed to a page, and takes at most a year', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/dashboard')
  await tab(page, 'Traffic').click()
  await expect(page.getByText(/in TRY lack an FX rate/)).toBeVisible()
  const donut = tile(page, 'Source distribution')
  await expect(donut.locator('path')).toHaveCount(6)
  await expect(donut).toContainText('Others')

  await chip(page, 'Page / Account: All').click()
  await page.getByPlaceholder('Search pages or accounts').fill('insta')
  await expect(page.getByRole('radio')).toHaveCount(2)
  await page.getByRole('radio', {name: 'Showroom Stories'}).click()
  await expect(donut).toContainText('Instagram ads100.0%')
  await expect(tile(page, 'Non-ad leads')).toHaveText('Non-ad leads0')

  await chip(page, '📅').click()
  await day(page, 18).click()
  await day(page, 15).click()
  await button(page, 'Confirm').click()
  await expect(sheet(page)).toBeHidden()
  await expect(chip(page, '📅')).toHaveText(/ \d+\/15 – \d+\/18$/)

  await chip(page, '📅').click()
  await day(page, 18).click()
  for (let months = 0; months < 12; months++) await page.getByRole('img', {name: 'Previous month'}).click()
  await day(page, 15).click()
  await button(page, 'Confirm').click()
  await expect(sheet(page).getByRole('alert')).toHaveText('Range cannot exceed 365 days')
})

test('a request fails alone, all of them show the error, and a late answer is dropped', async ({app, page}) => {
  const {control} = app.server
  control.failNext('/dashboard/trends/sales', {status: 400})
  await app.signIn('layla@orvix.demo', '/dashboard')
  await expect(tile(page, 'Sales trend')).toContainText('Load failed')
  await expect(text(page, 'No data')).toHaveCount(0)
  await button(page, 'Retry').click()
  await expect(tile(page, 'Sales trend')).toContainText('New customers')

  control.failNext('/dashboard/*', {status: 400}, 7)
  await button(page, 'Refresh').click()
  await expect(text(page, 'Failed to load data')).toBeVisible()
  await button(page, 'Retry').click()
  await expect(text(page, 'New customers')).toBeVisible()

  const letGo = control.holdNext('/dashboard/summary')
  await choosePreset(page, 'Yesterday')
  await choosePreset(page, 'Last month')
  const lastMonth = await tile(page, 'Opp. amount').textContent()
  const late = page.waitForResponse(/dashboard\/summary/)
  letGo()
  await (await late).finished()
  await chip(page, 'Sales rep').click()
  await expect(page.getByRole('radio', {name: 'Layla Haddad'})).toBeVisible()
  await expect(tile(page, 'Opp. amount')).toHaveText(lastMonth ?? '')
})

test('a provider sees its dispatches, a quota in red and ten partners', async ({app, page}) => {
  await app.signIn('omar@orvix.demo', '/dashboard')
  await tab(page, 'Dispatch').click()
  await expect(tile(page, 'Dispatch quota')).toContainText('Used 180 of 20090%20 remaining')
  const fill = page.getByRole('progressbar', {name: 'Dispatch quota'}).locator('div')
  const [red = 0, green = 0] = (await fill.evaluate(bar => getComputedStyle(bar).backgroundColor)).match(/\d+/g)?.map(Number) ?? []
  expect(red).toBeGreaterThan(2 * green)
  await expect(tile(page, 'Top partners (by accept rate)').locator('..').getByText(/^\d+\.\d%$/)).toHaveCount(10)

  await chip(page, 'Dispatched by: All').click()
  await page.getByRole('radio', {name: 'Yusuf Rahman'}).click()
  await expect.poll(() => app.server.control.requests('/provider/*').filter(({query}) => query.dispatchedBy).length).toBe(2)
})

test('an insight stays unpinned; a failed unpin keeps its card and says why', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/dashboard')
  await tab(page, 'My Insights').click()
  await expect(chip(page, '📅')).toBeHidden()
  const unpin = button(page, 'Delete: Quotes without an answer')
  app.server.control.failNext('DELETE /ai/pinned/*', {status: 409, body: {message: 'It is in use.'}})
  await unpin.click()
  await expect(unpin.locator('../..').getByRole('alert')).toHaveText('It is in use.')
  await unpin.click()
  await expect(unpin).toBeHidden()
  await button(page, 'Refresh').click()
  await expect.poll(() => app.server.control.requests('GET /ai/pinned').length).toBe(2)
  await expect(page.getByRole('button', {name: /^Delete: /})).toHaveCount(2)
})
