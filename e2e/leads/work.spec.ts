import type {Page} from '@playwright/test'
import {button, expect, tab, test} from '../fixtures'

const cards = (page: Page) => page.getByRole('listitem')
const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})

test("a colleague's duplicate is merged after a question that names both, and the badge goes", async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/leads')
  await tab(page, 'Assigned').click()
  // The duplicate is not among the rows, so the merge leaves their ids as they are.
  await page.getByRole('textbox').fill('Karimi Interiors')
  await expect(cards(page)).toHaveCount(1)
  await button(page, '1 duplicate').click()
  await expect(sheet(page, 'Duplicate leads')).toContainText('Owner: Layla Haddad')
  await button(page, 'Merge').click()
  await expect(sheet(page, 'Merge leads')).toContainText('Merge “H. Karimi” into “Hassan Karimi”?')
  await sheet(page, 'Merge leads').getByRole('button', {name: 'Merge'}).click()
  await expect(page.getByText('Leads merged')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(cards(page)).toContainText('Hassan Karimi')
  await expect(button(page, '1 duplicate')).toBeHidden()
})

test('a lead is converted from its card into the public sea, and Back leads from the customer to the list', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/leads')
  await cards(page).getByText('H. Karimi').click({delay: 600})
  await sheet(page, 'Actions').getByRole('button', {name: 'Convert to Customer'}).click()
  await expect(sheet(page, 'Convert to Customer')).toContainText('hassan@karimi.example')
  await page.getByRole('radio', {name: 'Put into public sea'}).click()
  await expect(page.getByRole('radio', {name: 'Showroom'})).toBeChecked()
  await button(page, 'Confirm Convert').click()
  await expect(page).toHaveURL(/\/customers\/c\d+$/)
  await expect(page.getByRole('heading', {name: 'H. Karimi'})).toBeVisible()
  await button(page, 'Back').click()
  await expect(page).toHaveURL(/\/leads$/)
  await expect(tab(page, 'My Leads')).toBeVisible()
})

test('a search tells of a lead in the public sea, which is claimed from the hint', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/leads')
  await page.getByRole('textbox').fill('LD-0015')
  await page.getByText('1 more record(s) in the system not assigned to you').click()
  await sheet(page, 'Possible duplicates').getByRole('button', {name: 'Claim'}).click()
  await expect(page.getByText('Claimed successfully')).toBeVisible()
  await expect(cards(page)).toHaveCount(1)
})

for (const [person, scope, action, call, before] of [
  ['layla', 'Public Sea', 'Claim', 'POST /claim-v2', 25],
  ['layla', 'My Leads', 'Release to Pool', 'POST /release-v2', 400],
  ['sara', 'Assigned', 'Delete', 'DELETE /v2', 445],
] as const) {
  test(`"${action}" on a card asks, and takes the lead off the list`, async ({app, page}) => {
    await app.signIn(`${person}@orvix.demo`, '/leads')
    await tab(page, scope).click()
    await expect(page.getByText(`${before} in total`)).toBeVisible()
    await cards(page).first().click({delay: 600, position: {x: 120, y: 24}})
    await sheet(page, 'Actions').getByRole('button', {name: action}).click()
    const sent = page.waitForRequest(request => `${request.method()} ${request.url().replace(/.*\/leads\/l\d+/, '')}` === call)
    await button(page, `Confirm ${action}`).click()
    await sent
    await expect(page.getByText(`${before - 1} in total`)).toBeVisible()
  })
}
