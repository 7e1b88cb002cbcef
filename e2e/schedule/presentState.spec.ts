import type {Page} from '@playwright/test'
import {button, expect, tab, test} from '../fixtures'

// Tuesday noon in Dubai.
test.use({fixedTime: '2026-03-10T08:00:00Z', viewport: {width: 390, height: 1400}})

const card = (page: Page, subject: string) => page.getByRole('button', {name: subject})
const inSheet = (page: Page, name: string) => page.getByRole('dialog').last().getByRole('button', {name, exact: true})

test('what was completed or cancelled is so in list and calendar, also for who goes back at once', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/schedule')
  await expect(card(page, 'Site measurement')).toContainText('Pending')
  await card(page, 'Site measurement').click()
  await button(page, 'Mark complete').click()
  app.server.control.hold('GET /appointments/a4001')
  await inSheet(page, 'Mark complete').click()
  await expect(page.getByText('Marked as complete')).toBeVisible()
  await page.goBack()
  await expect(card(page, 'Site measurement')).toContainText('Completed')
  app.server.control.release('GET /appointments/a4001')

  await card(page, 'Price negotiation').click()
  await button(page, 'More').click()
  await inSheet(page, 'Cancel').click()
  await expect(button(page, 'Reopen')).toBeVisible()
  await button(page, 'Back').click()
  await expect(card(page, 'Price negotiation')).toContainText('Cancelled')
  await tab(page, 'Calendar view').click()
  await tab(page, 'Day').click()
  await expect(page.getByText('Price negotiation')).toHaveCSS('text-decoration-line', 'line-through')
  await expect(page.getByText('Showroom tour')).toHaveCSS('text-decoration-line', 'none')
})

test('a submitted revisit leaves the overdue ones', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/revisits')
  await tab(page, 'Overdue').click()
  const cards = page.getByText(/^Due time·/)
  await expect(page.getByText('Pending', {exact: true})).toHaveCount(1)
  const count = await cards.count()
  await cards.first().click()
  await button(page, 'Submit').click()
  for (const choice of ['Contacted', 'Neutral', 'Weak']) await inSheet(page, choice).click()
  await inSheet(page, 'Submit').click()
  await expect(page.getByText('Completed', {exact: true}).last()).toBeVisible()
  await button(page, 'Back').click()
  await expect(cards).toHaveCount(count - 1)
})
