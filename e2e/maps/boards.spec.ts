import type {Page} from '@playwright/test'
import {button, expect, tab, test} from '../fixtures'

const mapOf = (page: Page) => page.frameLocator('iframe')
const region = (page: Page, code: string) => mapOf(page).getByRole('button', {name: code, exact: true})
const row = (page: Page, name: string) => page.getByRole('button', {name: new RegExp(`^${name}: \\d+$`)})
const countIn = async (page: Page, name: string) => (await row(page, name).getAttribute('aria-label'))?.split(': ')[1]
const selection = (page: Page) => page.getByRole('status').filter({has: button(page, 'Clear')})
const spinner = (page: Page) => page.getByRole('progressbar')
const DARKEST = '#8C6522'

test('the count of a tapped region follows the filter, and a late answer changes nothing', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/map/distribution')
  await expect(region(page, 'dubai')).toHaveAttribute('fill', DARKEST)
  await expect(region(page, 'fujairah')).toHaveAttribute('fill', '#F1F5F9')
  await expect(page.getByText('Unmarked region')).toBeVisible()
  await expect(row(page, 'Unmarked region')).toHaveCount(0)
  await region(page, 'dubai').click()
  const customers = await countIn(page, 'Dubai')
  await expect(selection(page)).toContainText(`Dubai${customers}`)

  await tab(page, 'Leads').click()
  await expect.poll(() => countIn(page, 'Dubai')).not.toBe(customers)
  await expect(selection(page)).toContainText(`Dubai${await countIn(page, 'Dubai')}`)
  expect(app.server.control.requests('/maps/api/js')).toHaveLength(1)

  const letGo = app.server.control.holdNext('/leads/geo-summary')
  await tab(page, 'Customers').click()
  await button(page, 'Country: UAE').click()
  await page.getByRole('radio', {name: 'Vietnam'}).click()
  await expect(row(page, 'Hanoi')).toBeVisible()
  await expect(spinner(page)).toHaveCount(0)
  const late = page.waitForResponse(/geo-summary.*country=AE/)
  letGo()
  await late

  const view = mapOf(page).locator('#map')
  await expect(region(page, 'ha-noi')).toHaveAttribute('fill', /^#(?!F1F5F9)/)
  await row(page, 'Hanoi').click()
  await expect(view).toHaveAttribute('data-center', /^21\.0.*,105\.75/)
  await expect(view).toHaveAttribute('data-zoom', '8')
  await expect(page.getByText(/dubai/i)).toHaveCount(0)
  await expect(selection(page)).toHaveCount(0)
})

test('the ranking works without the boundaries, and a failed summary can be asked for again', async ({app, page}) => {
  await page.route('**/geo/*', route => route.fulfill({status: 404, body: 'Not found'}))
  await app.signIn('sara@orvix.demo', '/map/distribution')
  await expect(page.getByText('Failed to load map boundaries')).toBeVisible()
  await row(page, 'Dubai').click()

  app.server.control.failNext('/leads/geo-summary', {status: 400})
  await tab(page, 'Public pool').click()
  await expect(page.getByText('Load failed')).toBeVisible()
  await expect(page.getByText(/^No data|\d total$/)).toHaveCount(0)
  await page.getByRole('button', {name: 'Retry'}).click()
  await expect(page.getByText(/^[1-9]\d* total$/)).toBeVisible()
})

test('the board colours its points, and its figures ignore the credibility', async ({app, page}) => {
  const trusted = mapOf(page).locator('[data-fill="#16A34A"]')
  const suspect = mapOf(page).locator('[data-fill="#EF4444"]')
  const figures = page.getByLabel(/^(Check-ins: 37|Suspect: 8|Suspect rate: 22%)$/)
  await app.signIn('sara@orvix.demo', '/map/checkin-board')
  await expect(trusted.first()).toBeVisible()

  const letGo = app.server.control.holdNext('/checkins/map')
  await tab(page, 'Today').click()
  await expect(spinner(page)).toBeVisible()
  await tab(page, '30 days').click()
  await expect(figures).toHaveCount(3)
  const late = page.waitForResponse(/checkins\/map/)
  letGo()
  await late
  await expect(spinner(page)).toHaveCount(0)
  await expect(trusted).toHaveCount(28)

  await tab(page, 'Suspect').click()
  await expect(trusted).toHaveCount(0)
  await expect(suspect).toHaveCount(8)
  await expect(figures).toHaveCount(3)
})

test('a tapped check-in tells who and when, in the time of the workspace, also after a load', async ({app, page}) => {
  const entityName = `"Al Noor" </script><b>`
  const point = {id: 'k1', latitude: '25.1', longitude: '55.2', credibility: 'unknown', entityName}
  const points = [{...point, user: {name: 'Layla Haddad'}, capturedAt: '2026-03-01T06:30:00.000Z'}]
  app.server.control.failNext('/checkins/map', {status: 200, body: {data: {points, truncated: true, limit: 1}}})
  await app.signIn('sara@orvix.demo', '/map/checkin-board')
  await mapOf(page).getByRole('button', {name: entityName}).click()
  await expect(mapOf(page).locator('#map')).toHaveAttribute('data-zoom', '13')
  await expect(selection(page)).toContainText(/Layla Haddad · 2026-03-01 10:30Trusted/)
  await expect(page.getByText('Showing the latest 1 points on the map; stats cover all.')).toBeVisible()

  app.server.control.failNext('/checkins/stats', {status: 400})
  await tab(page, '30 days').click()
  await expect(page.getByText('Load failed')).toBeVisible()
  await page.getByRole('button', {name: 'Retry'}).click()
  await expect(page.getByText('Suspect rate')).toBeVisible()
  await expect(selection(page)).toContainText(entityName)
  await selection(page).getByRole('button', {name: 'Clear'}).click()
  await expect(selection(page)).toHaveCount(0)
})

for (const path of ['/map/checkin-board', '/map/distribution']) {
  test(`${path} tells of a rejected key`, async ({app, page}) => {
    app.server.control.failNext('/maps/key', {status: 403})
    await app.signIn('sara@orvix.demo', path)
    await expect(page.getByText('Failed to load map data')).toBeVisible()
  })
}
