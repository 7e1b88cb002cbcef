import type {Page} from '@playwright/test'
import {button, expect, tab, test, type App} from '../fixtures'
import {plantSession} from '../plantSession'

test.use({viewport: {width: 390, height: 1000}})

const cards = (page: Page) => page.getByRole('listitem')
const firstName = (page: Page) => cards(page).first().getByText(/./).first()

async function openPool(app: App, page: Page, email: string) {
  await plantSession(page, app.server.url, email)
  await page.goto(app.server.url)
  await tab(page, 'Customers').click()
  await tab(page, 'Public sea').click()
  await expect(page.getByText('25 total')).toBeVisible()
}

async function claimFirst(page: Page) {
  await button(page, 'Claim').first().click()
  await button(page, 'Confirm Claim').click()
}

test('who is claimed on their page leaves the pool behind it, without a request', async ({app, page}) => {
  await openPool(app, page, 'layla@orvix.demo')
  const name = await firstName(page).innerText()
  await firstName(page).click()
  await button(page, 'Claim to me').click()
  await page.getByRole('dialog').getByRole('button', {name: 'Claim to me'}).click()
  await expect(page.getByText('Claimed successfully')).toBeVisible()
  const asked = app.server.control.requests('/customers/public-sea').length
  await button(page, 'Back').click()
  await expect(page.getByText('24 total')).toBeVisible()
  await expect(firstName(page)).not.toHaveText(name)
  expect(app.server.control.requests('/customers/public-sea')).toHaveLength(asked)
})

test('whoever claims too late sees that the customer has gone', async ({app, page, browser}) => {
  await openPool(app, page, 'layla@orvix.demo')
  const name = await firstName(page).innerText()
  const colleague = await browser.newPage()
  await openPool(app, colleague, 'priya@orvix.demo')
  await claimFirst(colleague)
  await expect(colleague.getByText('24 total')).toBeVisible()
  await colleague.close()

  await expect(firstName(page)).toHaveText(name)
  await claimFirst(page)
  await expect(page.getByText('24 total')).toBeVisible()
  await expect(firstName(page)).not.toHaveText(name)
})

test('a customer who was deleted elsewhere has a page without actions, and leaves the list and its count', async ({app, page}) => {
  const {customers} = app.server.control.world
  await app.signIn('layla@orvix.demo')
  await tab(page, 'Customers').click()
  await expect(page.getByText('420 total')).toBeVisible()
  const name = await firstName(page).innerText()
  await firstName(page).click()
  await expect(button(page, 'Add Follow-up')).toBeVisible()
  const id = new URL(page.url()).pathname.split('/').at(-1)
  customers.splice(customers.findIndex(customer => customer.id === id), 1)
  await button(page, 'More').click()
  await button(page, 'Release to Pool').click()
  await page.getByRole('dialog', {name: 'Please confirm'}).getByRole('button').last().click()
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(button(page, 'Add Follow-up')).toBeHidden()
  await button(page, 'Back').click()
  await expect(page.getByText('419 total')).toBeVisible()
  await expect(firstName(page)).not.toHaveText(name)
})

test('a refresh that fails leaves the customers, and a new scope is asked for once after the end of another', async ({app, page}) => {
  const {control} = app.server
  await openPool(app, page, 'layla@orvix.demo')
  control.failNext('/customers/public-sea')
  await button(page, 'Refresh').click()
  await expect(page.getByRole('alert')).toBeVisible()
  await expect(page.getByText('25 total')).toBeVisible()
  await expect(firstName(page)).toBeVisible()

  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('End of list')).toBeVisible({timeout: 500})
  }).toPass()
  const firstPages = () => control.requests('/customers').filter(({query}) => query.page === '1').length
  const before = firstPages()
  await tab(page, 'Mine').click()
  await expect(page.getByText('420 total')).toBeVisible()
  expect(firstPages()).toBe(before + 1)
})

test('the overdue customers of home are found although a word was left in the search', async ({app, page}) => {
  await plantSession(page, app.server.url, 'layla@orvix.demo')
  await page.goto(app.server.url)
  await tab(page, 'Customers').click()
  await page.getByRole('textbox').fill('Grace')
  await tab(page, 'Home').click()
  await page.getByText('4 customers overdue').click()
  await expect(page.getByText('4 total', {exact: true})).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveValue('')
})

test('a card is right after a save although nothing can be read again', async ({app, page}) => {
  const {control} = app.server
  const unread = {status: 503}
  await openPool(app, page, 'layla@orvix.demo')
  const name = await firstName(page).innerText()
  control.failNext('/customers/public-sea', unread)
  await claimFirst(page)
  await expect(page.getByText('24 total')).toBeVisible()
  await expect(firstName(page)).not.toHaveText(name)

  await tab(page, 'Mine').click()
  await firstName(page).hover()
  await page.mouse.down()
  await expect(page.getByRole('dialog', {name: 'Actions'})).toBeVisible()
  await page.mouse.up()
  await button(page, 'Edit').click()
  await page.getByRole('textbox', {name: 'Name', exact: true}).fill('Noura Saleh')
  control.failNext('GET /customers', unread)
  control.failNext('GET /customers/*', unread)
  await button(page, 'Save').click()
  await expect(firstName(page)).toHaveText('Noura Saleh')
})
