import type {Page} from '@playwright/test'
import type {Customer} from '../../sample-server/customers/customerRecords'
import {button, expect, tab, test, type App} from '../fixtures'
import {scrollTo} from '../scrollTo'

const sheet = (page: Page) => page.getByRole('dialog', {name: 'Filter'})
const section = (page: Page, name: string) => sheet(page).getByRole('group', {name, exact: true})
const lastQuery = (app: App, path = '/customers') => app.server.control.requests(path).at(-1)?.query

async function openFilter(page: Page, name = 'Filter') {
  await button(page, name).click()
  await expect(section(page, 'Interested in')).toBeAttached()
}

async function leaveFilter(page: Page, by: 'Apply' | 'Close') {
  await sheet(page).getByRole('button', {name: by}).click()
  await expect(sheet(page)).toBeHidden()
}

test('stage, region, days and rooms narrow the list, until a stage from the dropdown replaces them', async ({app, page}) => {
  test.slow()
  await app.signIn('layla@orvix.demo')
  await tab(page, 'Customers').click()
  await openFilter(page)
  await section(page, 'Status').getByRole('button', {name: 'Quote'}).click()
  await button(page, 'Pick a region').click()
  await scrollTo(button(page, 'United Arab Emirates'), button(page, 'Albania'))
  await button(page, 'United Arab Emirates').click()

  // From the 15th of ten months ago to the 15th of last month.
  await section(page, 'Created at').getByRole('button', {name: /^Created at:/}).click()
  for (const months of [1, 9]) {
    for (let turn = 0; turn < months; turn++) await page.getByLabel('Previous month').click()
    await page.getByRole('dialog').last().getByText('15', {exact: true}).click()
  }
  await button(page, 'Confirm').click()
  await page.getByLabel('Rooms: Min').click()
  await page.getByLabel('Rooms: Min').pressSequentially('1.5')
  await page.getByLabel('Rooms: Max').fill('3')
  const answer = page.waitForResponse(/status=baojia/)
  await leaveFilter(page, 'Apply')

  await expect(button(page, 'Filter (4)')).toBeVisible()
  const {createdAtMin = '', createdAtMax = '', ...asked} = lastQuery(app) ?? {}
  expect(asked).toMatchObject({status: 'baojia', regions: '[["AE"]]', filters: '{"rooms":{"min":1.5,"max":3}}'})
  expect(`${createdAtMin} ${createdAtMax}`).toMatch(/^\d{4}-\d\d-15 \d{4}-\d\d-15$/)
  const {records, total} = (await (await answer).json()).data as {records: Customer[]; total: number}
  expect(total).toBeGreaterThan(0)
  for (const {metadata, createdAt} of records) {
    const day = new Date(createdAt).toLocaleDateString('sv', {timeZone: 'Asia/Dubai'})
    expect(day >= createdAtMin && day <= createdAtMax, day).toBe(true)
    expect(metadata.region).toMatchObject({country: 'AE'})
    expect([1.5, 2, 2.5, 3]).toContain(metadata.rooms)
  }
  await expect(page.getByText(`${total} total`, {exact: true})).toBeVisible()
  await expect(page.getByRole('listitem').getByText('Quote', {exact: true})).toHaveCount(total)

  const calls = app.server.control.requests('/customers').length
  await openFilter(page, 'Filter (4)')
  await expect(page.getByLabel('Rooms: Min')).toHaveValue('1.5')
  await button(page, 'Reset').click()
  await expect(page.getByLabel('Rooms: Min')).toHaveValue('')
  await leaveFilter(page, 'Close')
  await expect(button(page, 'Filter (4)')).toBeVisible()
  expect(app.server.control.requests('/customers')).toHaveLength(calls)

  await button(page, 'Filter: All').click()
  await expect(page.getByRole('radio', {checked: true})).toHaveCount(0)
  await page.getByRole('radio', {name: 'Design'}).click()
  await expect(button(page, 'Filter (1)')).toBeVisible()
  await expect(button(page, 'Filter: Design')).toBeVisible()
  await button(page, 'Sort: Smart').click()
  await page.getByRole('radio', {name: 'Newest'}).click()
  await expect
    .poll(() => lastQuery(app))
    .toEqual({page: '1', pageSize: '20', scope: 'my', status: 'fangan', sort: 'createdAt', order: 'desc'})
})

test('an owner holds among the assigned and a department in the pool, each only there', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await tab(page, 'Customers').click()
  await tab(page, 'Assigned').click()
  await openFilter(page)
  await button(page, 'Owner: All').click()
  await page.getByRole('radio', {name: 'Layla Haddad'}).click()
  await leaveFilter(page, 'Apply')
  await expect(page.getByText('420 total')).toBeVisible()

  await tab(page, 'Mine').click()
  await expect.poll(() => lastQuery(app)?.scope).toBe('my')
  expect(lastQuery(app)).not.toHaveProperty('ownerId')

  await tab(page, 'Public sea').click()
  await openFilter(page)
  await expect(sheet(page).getByRole('switch')).toHaveCount(0)
  await page.getByRole('radio', {name: 'Showroom'}).click()
  await leaveFilter(page, 'Apply')
  await expect(button(page, 'Filter (1)')).toBeVisible()
  expect(lastQuery(app, '/customers/public-sea')?.publicSeaDeptId).toBe('dept-showroom')

  await tab(page, 'Assigned').click()
  await expect(page.getByText('552 total')).toBeVisible()
})
