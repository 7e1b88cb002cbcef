import type {Page} from '@playwright/test'
import {button, expect, tab, test, type App} from '../fixtures'
import {plantSession} from '../plantSession'

test.use({viewport: {width: 390, height: 1000}})

const cards = (page: Page) => page.getByRole('listitem')
const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})

async function openPool(app: App, page: Page, email: string) {
  await plantSession(page, app.server.url, email)
  await page.goto(`${app.server.url}/leads`)
  await tab(page, 'Public Sea').click()
  await expect(page.getByText('25 in total')).toBeVisible()
}

async function claimFirst(page: Page) {
  await button(page, 'Claim').first().click()
  await button(page, 'Confirm Claim').click()
}

test('a lead that is closed on its page has left the list behind it, without a request', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/leads')
  const card = cards(page).filter({hasText: 'H. Karimi'})
  await card.getByText('H. Karimi').click()
  await button(page, 'More').click()
  await sheet(page, 'More').getByRole('button', {name: 'Close', exact: true}).click()
  await button(page, 'Confirm').click()
  await expect(page.getByText('Lead closed', {exact: true})).toBeVisible()
  const asked = app.server.control.requests('GET /leads').length
  await button(page, 'Back').click()
  await expect(page.getByText('399 in total')).toBeVisible()
  await expect(card).toHaveCount(0)
  expect(app.server.control.requests('GET /leads')).toHaveLength(asked)
})

test('whoever claims a lead too late is told why, and sees that it has gone; so does a batch', async ({app, page, browser}) => {
  await openPool(app, page, 'layla@orvix.demo')
  const colleague = await browser.newPage()
  await openPool(app, colleague, 'priya@orvix.demo')
  await claimFirst(colleague)
  await expect(colleague.getByText('24 in total')).toBeVisible()

  await claimFirst(page)
  await expect(page.getByText('Someone else has claimed this lead.')).toBeVisible()
  await expect(page.getByText('24 in total')).toBeVisible()

  await button(page, 'Batch').click()
  await page.getByRole('checkbox').first().click()
  await claimFirst(colleague)
  await expect(colleague.getByText('23 in total')).toBeVisible()
  await colleague.close()
  await button(page, 'Claim').click()
  await expect(page.getByText('Action failed, please retry')).toBeVisible()
  await expect(page.getByText('0 selected')).toBeVisible()
})

test('a corrected follow-up leaves the lead’s page where it was read', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/leads/l2007')
  await page.getByRole('tab', {name: /^Follow-ups/}).click()
  await cards(page).first().getByRole('button', {name: 'Edit'}).click()
  await page.getByRole('textbox', {name: 'Notes'}).fill('They chose walnut.')
  await sheet(page, 'Log Follow-up').getByRole('button', {name: 'Confirm'}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page.getByText('They chose walnut.').first()).toBeVisible()
  await expect(page.getByRole('tab', {name: 'Follow-ups'})).toHaveAttribute('aria-selected', 'true')
})
