import type {Page} from '@playwright/test'
import {expect, test} from './fixtures'

const colourOf = (page: Page) =>
  page.getByTestId('tabbar-center-fab').locator('> div').evaluate(circle => getComputedStyle(circle).backgroundColor)

test('the app starts again in the other workspace, with its name, colours and modules', async ({app, page}) => {
  await app.signIn('layla@orvix.demo')
  await expect(page.getByRole('tab', {name: 'Inbox'})).toBeVisible()
  const gold = await colourOf(page)
  await page.getByRole('tab', {name: 'More'}).click()
  await expect(page.getByText('Sales executive · Marina Gulf Trading')).toBeVisible()

  await page.getByRole('button', {name: 'Switch company'}).click()
  await expect(page.getByRole('radio', {name: 'Marina Gulf Trading'})).toBeChecked()
  await expect(page.getByRole('radio', {name: 'Marina Gulf Trading'})).toBeDisabled()
  app.server.control.failNext('/auth/switch-tenant')
  await page.getByRole('radio', {name: 'Saigon Lotus Home'}).click()
  await expect(page.getByRole('dialog').getByText('Switch failed, please try again')).toBeVisible()

  await page.getByRole('radio', {name: 'Saigon Lotus Home'}).click()
  await expect(page).toHaveURL(/\/home$/)
  await expect(page.getByRole('tab')).toContainText(['Home', 'Customers', 'Notifications', 'More'])
  expect(await colourOf(page)).not.toBe(gold)
  await page.getByRole('tab', {name: 'More'}).click()
  await expect(page.getByText('Sales manager · Saigon Lotus Home')).toBeVisible()
  await expect(page.getByRole('button', {name: 'Approvals'})).toBeHidden()
})

test('who has half written a message hears that a switch would lose it', async ({app, page}) => {
  await app.signIn('layla@orvix.demo')
  await page.getByRole('tab', {name: 'Inbox'}).click()
  await page.getByRole('listitem').first().click()
  await page.getByRole('textbox').last().fill('I will call you')
  await page.getByRole('button', {name: 'Back'}).click()
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByRole('button', {name: 'Switch company'}).click()
  await page.getByRole('radio', {name: 'Saigon Lotus Home'}).click()
  await expect(page.getByText('What you entered will be lost.')).toBeVisible()
  expect(app.server.control.requests('/auth/switch-tenant')).toHaveLength(0)
  await page.getByRole('button', {name: 'Confirm'}).click()
  await expect(page.getByRole('tab')).toContainText(['Home', 'Customers', 'Notifications', 'More'])
})

test('workspaces that could not be listed are asked for with the next visit', async ({app, page}) => {
  app.server.control.failNext('/auth/my-tenants')
  await app.signIn('layla@orvix.demo', '/more')
  await expect.poll(() => app.server.control.requests('/auth/my-tenants').length).toBe(1)
  await page.getByRole('tab', {name: 'Home'}).click()
  await page.getByRole('tab', {name: 'More'}).click()
  await expect(page.getByRole('button', {name: 'Switch company'})).toBeVisible()
})

test('who belongs to one workspace is offered no other', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/more')
  await expect(page.getByText('Administrator · Marina Gulf Trading')).toBeVisible()
  await expect.poll(() => app.server.control.requests('/auth/my-tenants').length).toBe(1)
  await expect(page.getByRole('button', {name: 'Switch company'})).toBeHidden()
})
