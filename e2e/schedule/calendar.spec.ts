import type {Page} from '@playwright/test'
import ar from '../../src/locales/ar.json'
import vi from '../../src/locales/vi.json'
import {button, expect, tab, test} from '../fixtures'

// Tuesday noon in Dubai.
test.use({fixedTime: '2026-03-10T08:00:00Z'})

const LIST = 'GET /appointments'
const item = (page: Page, subject: string) => page.getByRole('button', {name: subject})
const day = (page: Page, name: string) => page.getByRole('button', {name: new RegExp(` ${name} 2026`)})
const dotsOf = (page: Page, name: string) => () =>
  day(page, name).getByTestId(/^dot-/).evaluateAll(dots => dots.map(dot => dot.getAttribute('data-testid')?.slice(4)))
const boxOf = async (page: Page, text: string) => (await item(page, text).boundingBox()) ?? {x: NaN, width: NaN}

test('the list is grouped by urgency and narrowed by the filter', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/schedule')
  await page.getByPlaceholder('Search subject / customer').fill('Site measurement')
  await expect(page.getByRole('heading')).toHaveText(['Overdue'])
  await page.getByPlaceholder('Search subject / customer').fill('Showroom tour')
  await expect(page.getByRole('heading')).toHaveText(['Today'])
  await button(page, 'Clear').click()

  await button(page, 'Filter').click()
  await page.getByRole('group', {name: 'Status'}).getByText('In progress').click()
  await item(page, 'Start date').click()
  await day(page, '9 March').click()
  await button(page, 'Apply').click()
  await expect(page.getByRole('listitem')).toHaveText([/Today/, /Prepare the quote/])
  expect(app.server.control.requests(LIST).map(({query}) => query)).toContainEqual(
    {status: 'in_progress', startAtMin: '2026-03-09', dueAtMin: '2026-03-09', dateOr: '1', page: '1', pageSize: '20'},
  )

  await button(page, 'Filter (2)').click()
  await button(page, 'Reset').click()
  await button(page, 'Apply').click()
  await expect(item(page, 'Site measurement')).toBeVisible()
})

test('a further page that failed is asked for again', async ({app, page}) => {
  await page.route(/\/api\/appointments\?.*page=2/, route => route.fulfill({status: 500, json: {}}), {times: 1})
  await app.signIn('layla@orvix.demo', '/schedule')
  await expect(async () => {
    await page.getByRole('listitem').last().scrollIntoViewIfNeeded()
    await expect(button(page, 'Retry')).toBeVisible({timeout: 500})
  }).toPass()
  await button(page, 'Retry').click()
  await expect.poll(() => app.server.control.requests(LIST).map(({query}) => query.page)).toContain('2')
})

test('month, three days and day show the same appointments, and the view is remembered', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/schedule')
  await expect(item(page, 'Site measurement')).toBeVisible()
  await tab(page, 'Calendar view').click()
  await expect.poll(dotsOf(page, '10 March')).toEqual(['meeting', 'task', 'overdue'])
  await expect.poll(dotsOf(page, '8 March')).toEqual(['meeting'])
  await expect.poll(dotsOf(page, '7 March')).toEqual(['task', 'overdue'])
  await expect.poll(dotsOf(page, '16 March')).toEqual([])
  expect(app.server.control.requests(LIST).filter(({query}) => query.sort)).toHaveLength(1)
  await day(page, '11 March').click()
  await expect(page.getByRole('listitem')).toHaveText([/Contract signing/, /Order the samples/])

  await tab(page, 'Week').click()
  await expect(item(page, 'Prepare the quote (Tue)')).toBeVisible()
  const [first, second] = [await boxOf(page, 'Showroom tour'), await boxOf(page, 'Price negotiation')]
  expect(second.x).toBeCloseTo(first.x + first.width, 0)
  await page.reload()
  await expect(page.getByRole('heading', {name: 'Mar 10 – Mar 12'})).toBeVisible()
  await expect(item(page, 'Showroom tour')).toBeInViewport()

  for (let step = 0; step < 8; step++) await button(page, 'Later').click()
  await tab(page, 'Day').click()
  await expect(page.getByRole('heading', {name: 'Apr 3 Fri'})).toBeVisible()
  await tab(page, 'Month').click()
  await expect.poll(dotsOf(page, '12 April')).toEqual(['meeting'])
})

test.describe('west of UTC, on the day the clocks change', () => {
  test.use({timezoneId: 'America/New_York', fixedTime: '2026-03-08T17:00:00Z'})

  test('a date without a time is that day, and one that cannot be read is none', async ({app, page}) => {
    const records = [{id: 'a1', type: 'task', dueAt: '2026-03-08'}, {id: 'a2', type: 'meeting', startAt: 'soon'}]
    await page.route(/\/api\/appointments\?/, route => route.fulfill({json: {data: {records, total: 2}}}))
    await app.signIn('layla@orvix.demo', '/schedule')
    await expect(page.getByRole('listitem')).toHaveText([/Today/, /No content.*No customer.*Mar 8, 2026/, /No date/, /No content/])
    await tab(page, 'Calendar view').click()
    await expect.poll(dotsOf(page, '8 March')).toEqual(['task'])
    await expect(page.getByTestId(/^dot-/)).toHaveCount(1)
    await tab(page, 'Week').click()
    await expect(page.getByRole('heading', {name: 'Mar 8 – Mar 10'})).toBeVisible()
  })
})

test('an empty list sends nobody to a button that they lack', async ({app, page}) => {
  await app.signIn('minh@orvix.demo', '/schedule')
  await expect(page.getByText(vi.schedule.empty, {exact: true})).toBeVisible()
  await expect(page.getByText(vi.schedule.emptyDesc)).toBeHidden()
})

test('the month has its names in the language before any picker was drawn', async ({app, page}) => {
  await app.signIn('minh@orvix.demo', '/schedule')
  await page.evaluate(() => localStorage.setItem('dv.scheduleView', '{"mode":"calendar"}'))
  await page.reload()
  await expect(page.getByText('Tháng 3/2026')).toBeVisible()
})

test.describe('in Arabic and in the dark', () => {
  test.use({locale: 'ar', colorScheme: 'dark'})

  test('the ruler stands at the right and the arrows are mirrored', async ({app, page}) => {
    await app.signIn('khalid@orvix.demo', '/schedule')
    await tab(page, ar.schedule.viewCalendar).click()
    const mirrored = ['transform', 'matrix(-1, 0, 0, 1, 0, 0)'] as const
    await expect(page.getByLabel(ar.dates.nextMonth).locator('div')).toHaveCSS(...mirrored)
    await day(page, '14 مارس').click()
    await tab(page, ar.schedule.calendarView.week).click()
    await expect(button(page, ar.dates.later).locator('div')).toHaveCSS(...mirrored)
    expect((await boxOf(page, ar.dates.later)).x).toBeLessThan((await boxOf(page, ar.dates.earlier)).x)
    const meeting = await boxOf(page, 'Hotel project kick-off')
    expect((await page.getByText('12:00').boundingBox())?.x).toBeGreaterThan(meeting.x + meeting.width)
  })
})
