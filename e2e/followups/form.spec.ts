import type {Page} from '@playwright/test'
import {button, expect, test} from '../fixtures'
import {plantSession} from '../plantSession'

const LAYLA = 'layla@orvix.demo'

const sheet = (page: Page, name = 'Log Follow-up') => page.getByRole('dialog', {name, exact: true})
const notes = (page: Page) => page.getByRole('textbox', {name: 'Notes'})

async function pick(page: Page, field: string, option: string) {
  await sheet(page).getByRole('button', {name: `${field}:`}).click()
  await sheet(page, field).getByRole('radio', {name: option, exact: true}).click()
}

test('a follow-up from a card is asked for what is required, outlasts a failure and moves the stage', async ({app, page}) => {
  await app.signIn(LAYLA, '/(tabs)')
  await page.getByPlaceholder(/^Search/).fill('KH-00001')
  const card = page.getByRole('listitem')
  await expect(card).toHaveCount(1)
  await expect(card).not.toContainText('Negotiation')
  await card.getByRole('button', {name: 'Add Follow-up'}).click()
  await pick(page, 'Stage', 'Negotiation')
  await button(page, 'Pick document').scrollIntoViewIfNeeded()
  await button(page, 'Confirm').click()
  await expect(sheet(page).getByText('Required')).toBeInViewport()

  await notes(page).pressSequentially('Wants oak fronts')
  app.server.control.failNext('POST /followups', {status: 422, body: {message: 'Not just now.'}})
  await button(page, 'Confirm').click()
  await expect(sheet(page)).toContainText('Not just now.')
  await expect(notes(page)).toHaveValue('Wants oak fronts')

  await button(page, 'Confirm').click()
  await expect(page.getByText('Follow-up logged')).toBeVisible()
  await expect(sheet(page)).toBeHidden()
  await expect(card).toContainText('Negotiation')
})

test('a link opens the sheet once: it stays closed after the save, and the bar opens it empty', async ({app, page}) => {
  await app.signIn(LAYLA, '/customers/c10001?openFollow=1')
  await notes(page).fill('Called')
  await pick(page, 'Stage', 'Negotiation')
  await button(page, 'Confirm').click()
  await expect(sheet(page)).toBeHidden()
  await expect(page.getByText('Negotiation').first()).toBeVisible()
  await expect(sheet(page)).toBeHidden()

  await button(page, 'Add Follow-up').click()
  await expect(notes(page)).toHaveValue('')
})

test('a follow-up leaves the customer in the stage to which a colleague has moved them meanwhile', async ({app, page, browser}) => {
  await app.signIn(LAYLA, '/customers/c10001?openFollow=1')
  await notes(page).fill('Called')

  const colleague = await browser.newPage()
  await plantSession(colleague, app.server.url, 'sara@orvix.demo')
  await colleague.goto(`${app.server.url}/customers/c10001?openFollow=1`)
  await notes(colleague).fill('They want to sign')
  await pick(colleague, 'Stage', 'Negotiation')
  await button(colleague, 'Confirm').click()
  await expect(colleague.getByText('Negotiation').first()).toBeVisible()
  await colleague.close()

  await button(page, 'Confirm').click()
  await expect(sheet(page)).toBeHidden()
  await expect(page.getByText('Negotiation').first()).toBeVisible()
})
