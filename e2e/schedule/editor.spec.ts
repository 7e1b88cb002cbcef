import type {Page} from '@playwright/test'
import {FULL_CUSTOMER_ID} from '../../sample-server/customers/customerRecords'
import {button, expect, tab, test} from '../fixtures'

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
  await app.signIn('layla@orvix.demo', `/customers/${FULL_CUSTOMER_ID}`)
  await tab(page, 'Appointments').click()
  await expect(page.getByText('Showroom tour')).toBeVisible()
  await button(page, 'Add Appointment').click()
  await fillIn(page, 'Choose the tiles')
  await expect(field(page, 'Customer')).toHaveCount(0)
  await press(page, 'New Item', 'Confirm')
  await press(page, 'Schedule Conflict', 'Confirm')
  await expect(form(page)).toBeHidden()
  await expect(page.getByText('Choose the tiles')).toBeVisible()
  await expect(tab(page, 'Appointments')).toHaveText('Appointments3')
})
