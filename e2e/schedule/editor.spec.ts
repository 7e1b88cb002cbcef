import type {Page} from '@playwright/test'
import {FULL_CUSTOMER_ID} from '../../sample-server/customers/customerRecords'
import {swipeCard} from '../dragging'
import {button, expect, tab, test} from '../fixtures'

// Tuesday noon in Dubai.
test.use({fixedTime: '2026-03-10T08:00:00Z'})

const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})
const form = (page: Page) => sheet(page, 'New Item')
const field = (page: Page, label: string) => form(page).getByRole('button', {name: `${label}: `})
const subject = (page: Page) => form(page).getByRole('textbox', {name: 'Subject'})
const press = (page: Page, title: string, name: string) => sheet(page, title).getByRole('button', {name, exact: true}).click()

/** The wheels open on today at nine, when Layla has her showroom tour. */
async function fillIn(page: Page, text: string) {
  await subject(page).fill(text)
  await field(page, 'Start time').click()
  await press(page, 'Pick date & time', 'Confirm')
  await expect(field(page, 'Start time')).toContainText('09:00')
}

test('a meeting added on a customer’s page is with that customer, and stands among their appointments', async ({app, page}) => {
  const appointments = page.getByRole('tab', {name: /^Appointments/})
  await app.signIn('layla@orvix.demo', `/customers/${FULL_CUSTOMER_ID}`)
  await appointments.click()
  await expect(page.getByText('Showroom tour')).toBeVisible()
  await button(page, 'Add Appointment').click()
  await fillIn(page, 'Choose the tiles')
  await expect(field(page, 'Customer')).toHaveCount(0)
  await press(page, 'New Item', 'Confirm')
  await press(page, 'Schedule Conflict', 'Confirm')
  await expect(form(page)).toBeHidden()
  await expect(page.getByText('Choose the tiles')).toBeVisible()
  await expect(appointments).toHaveText('Appointments3')
})

test('a meeting added on a customer’s card is with that customer', async ({app, page}) => {
  await app.signIn('layla@orvix.demo')
  await tab(page, 'Customers').click()
  await page.getByRole('textbox').fill('KH-00001')
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await swipeCard(page, page.getByRole('listitem').getByText('Grace Clarke'))
  await button(page, 'Add Appointment').click()
  await fillIn(page, 'Choose the tiles')
  await expect(form(page).getByText('Grace Clarke')).toBeVisible()
  await expect(field(page, 'Customer')).toHaveCount(0)
  await press(page, 'New Item', 'Confirm')
  await press(page, 'Schedule Conflict', 'Confirm')
  await expect(form(page)).toBeHidden()
  await page.getByRole('listitem').getByText('Grace Clarke').click()
  await page.getByRole('tab', {name: /^Appointments/}).click()
  await expect(page.getByText('Choose the tiles')).toBeVisible()
})

test('a new meeting needs a customer, and at a taken time a second yes', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/schedule')
  await button(page, 'New').click()
  await fillIn(page, 'Choose the tiles')
  await press(page, 'New Item', 'Confirm')
  await expect(form(page).getByText('Customer: Required')).toBeInViewport()

  await field(page, 'Customer').click()
  await sheet(page, 'Select customer').getByRole('textbox').fill('KH-00001')
  await sheet(page, 'Select customer').getByRole('button', {name: /KH-00001/}).click()
  await press(page, 'New Item', 'Confirm')
  await press(page, 'Schedule Conflict', 'Cancel')
  await expect(subject(page)).toHaveValue('Choose the tiles')
  await expect(field(page, 'Customer')).toContainText('Grace Clarke')
  expect(app.server.control.requests('POST /appointments')).toEqual([])

  await press(page, 'New Item', 'Confirm')
  await press(page, 'Schedule Conflict', 'Confirm')
  await expect(form(page)).toBeHidden()
  await expect(page.getByText('Choose the tiles')).toBeVisible()
})

test('a provider’s user links a partner instead', async ({app, page}) => {
  await app.signIn('omar@orvix.demo', '/schedule')
  await button(page, 'New').click()
  await press(page, 'New Item', 'Partner')
  await field(page, 'Partner').click()
  await page.getByRole('radio', {name: 'Al Noor Technical'}).click()
  await press(page, 'Select partner', 'Confirm')
  await fillIn(page, 'Safety briefing')
  await press(page, 'New Item', 'Confirm')
  await expect(form(page)).toBeHidden()
  await expect(page.getByText('Safety briefing')).toBeVisible()
  const [sent] = app.server.control.requests('POST /appointments')
  expect(JSON.parse(sent?.body ?? '')).toMatchObject({customerId: null, partnershipId: 'partner-2'})
})
