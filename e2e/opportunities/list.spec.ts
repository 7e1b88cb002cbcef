import type {Page} from '@playwright/test'
import {button, enter, expect, tab, test} from '../fixtures'
import {plantSession} from '../plantSession'

const cards = (page: Page) => page.getByRole('listitem')
const total = (page: Page, count: number) => page.getByText(`${count} opportunities`, {exact: true})
const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})

/** Layla's, in negotiation. */
const TERRACE = 'Terrace kitchen, Emirates Hills'

async function findTerrace(page: Page) {
  await page.getByRole('textbox').fill(TERRACE)
  await expect(cards(page)).toHaveCount(1)
}

async function choose(page: Page, action: string) {
  await cards(page).getByText(TERRACE).click({delay: 600})
  await sheet(page, 'Actions').getByRole('button', {name: action}).click()
}

test('the won ones are filtered by owner and month; without Apply nothing changes', async ({app, page}) => {
  const {control} = app.server
  await app.signIn('sara@orvix.demo', '/opportunities')
  await expect(total(page, 441)).toBeVisible()
  control.hold('/opportunities')
  await tab(page, 'Won').click()
  await expect(tab(page, 'Won')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText(TERRACE)).toBeVisible()
  control.release('/opportunities')
  await expect(page.getByText(TERRACE)).toBeHidden()

  await button(page, 'Filter').click()
  await page.getByRole('radio', {name: 'Layla Haddad'}).click()
  await expect(page.getByRole('radio', {name: 'Tariq Mansour'})).toBeHidden()
  await page.getByRole('group', {name: 'Created Date'}).getByText('Last month').click()
  const answer = page.waitForResponse(/stage=won&ownerId=u-layla&createdAtMin=/)
  await button(page, 'Apply').click()
  const {data} = await (await answer).json()
  await expect(total(page, data.total)).toBeVisible()
  await expect(cards(page).first()).toContainText(data.records[0].name)

  const asked = control.requests('/opportunities').length
  await button(page, 'Filter (2)').click()
  await button(page, 'Reset').click()
  await sheet(page, 'Filter').getByRole('button', {name: 'Close'}).click()
  await button(page, 'Filter (2)').click()
  await expect(page.getByRole('radio', {name: 'Layla Haddad'})).toBeChecked()
  expect(control.requests('/opportunities')).toHaveLength(asked)
  expect(control.requests('/users/owners')).toHaveLength(1)
  expect(control.requests('/field-config/opportunities')).toHaveLength(1)
})

test('an opportunity goes no step back, is won with amount and contract, and then stays', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/opportunities')
  await findTerrace(page)
  await choose(page, 'Change Stage')
  await button(page, 'Proposal').click()
  await expect(page.getByText('This stage transition is not allowed')).toBeVisible()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await button(page, 'Won').click()
  await page.getByLabel('Closed Amount').fill('12000.5')
  await expect(button(page, 'Confirm')).toBeDisabled()
  await page.getByLabel('Contract No.').fill('HT-77')
  await button(page, 'Confirm').click()
  await expect(cards(page).getByText('Won')).toBeVisible()

  await choose(page, 'Change Stage')
  await expect(page.getByText(/^Won\/lost opportunities cannot change stage/)).toBeVisible()
  await button(page, 'Lost').click()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await button(page, 'Cancel').click()
  await cards(page).getByText(TERRACE).click()
  await page.getByRole('tab', {name: /^Activity/}).click()
  await expect(page.getByText('Stage: Negotiation → Won')).toBeVisible()
})

test('an edit from the card shows in the list', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/opportunities')
  await findTerrace(page)
  await choose(page, 'Edit')
  await page.getByRole('textbox', {name: 'Name', exact: true}).fill(`${TERRACE}, with a grill`)
  await button(page, 'Save').click()
  await expect(cards(page)).toContainText('with a grill')
})

test('a manager hands one to a colleague, and deletes it on its page', async ({app, page}) => {
  await plantSession(page, app.server.url, 'wei@orvix.demo')
  const headers = {Authorization: `Bearer ${await page.evaluate(() => localStorage.getItem('dv.accessToken'))}`}
  await page.request.put(`${app.server.url}/api/users/me`, {headers, data: {preferredLanguage: 'en'}})
  await app.open('/opportunities')
  await findTerrace(page)
  await choose(page, 'Transfer Owner')
  await expect(page.getByRole('radio', {name: 'Priya Nair'})).toBeVisible()
  await expect(page.getByRole('radio', {name: 'Layla Haddad'})).toBeHidden()
  await page.getByPlaceholder('Search owner').fill('زعاب')
  await expect(page.getByRole('radio')).toHaveCount(1)
  await page.getByRole('radio').click()
  await button(page, 'Confirm').click()
  await expect(cards(page)).toContainText('فاطمة الزعابي')

  await cards(page).getByText(TERRACE).click()
  await button(page, 'More').click()
  await page.getByRole('button', {name: /^Delete/}).click()
  await expect(page.getByText(`Delete opportunity “${TERRACE}”?`)).toBeVisible()
  await page.getByRole('button', {name: /Delete|Confirm/}).last().click()
  await expect(page).toHaveURL(/\/opportunities$/)
  await expect(page.getByText('No opportunities')).toBeVisible()
})

test('the next workspace has stage tabs of its own', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/opportunities')
  await expect(tab(page, 'On Hold')).toBeAttached()
  await tab(page, 'More').click()
  await page.getByRole('button', {name: /^Settings/}).click()
  await button(page, 'Sign out').click()
  await button(page, 'Sign out').last().click()
  await enter(page, 'layla@orvix.demo')
  await page.getByRole('button', {name: 'Saigon Lotus Home'}).click()
  await tab(page, 'More').click()
  await button(page, 'Opportunities').first().click()
  await expect(page.getByRole('tablist').filter({hasText: 'Brief'}).getByRole('tab')).toHaveText([
    'All', 'Brief', 'First call', 'Site survey', 'Design sent', 'Price talks', 'Paused', 'Signed', 'Dropped',
  ])
})

test('a further page that failed can be asked for again', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/opportunities')
  await expect(total(page, 400)).toBeVisible()
  app.server.control.failNext('/opportunities', {status: 400})
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    await expect(button(page, 'Retry')).toBeVisible({timeout: 500})
  }).toPass()
  await expect(page.getByText('No more')).toBeHidden()
  await button(page, 'Retry').click()
  await expect(button(page, 'Retry')).toBeHidden()
  await expect.poll(() => app.server.control.requests('/opportunities').map(({query}) => query.page)).toEqual(['1', '2', '2'])
})
