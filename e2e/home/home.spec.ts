import type {Page} from '@playwright/test'
import ar from '../../src/locales/ar.json'
import {button, expect, tab, test} from '../fixtures'

const LAYLA = 'layla@orvix.demo'
const todoPath = (number: number, action: string) => `/mobile/todos/todo-ws-marina-u-layla-${number}/${action}`
const total = (page: Page, count: number) => page.getByRole('heading', {name: `Today's tasks, ${count}`})
const cards = (page: Page, name: RegExp) => page.getByRole('button', {name})

test.describe('on a device far from the workspace', () => {
  test.use({timezoneId: 'America/New_York'})
  // Nine in the morning there, and six in the evening in Dubai.
  test.beforeEach(({page}) => page.clock.install({time: '2031-01-15T14:00:00Z'}))

  test('home greets at once, and fills in with numbers and to-dos in layers', async ({app, page}) => {
    const answerTodos = app.server.control.holdNext('/mobile/todos')
    const answerSummary = app.server.control.holdNext('/dashboard/sales/summary')
    await app.signIn(LAYLA)
    await expect(page.getByText('Good morning, Layla Haddad')).toBeVisible()
    await expect(page.getByText('My shortcuts')).toBeVisible()
    answerTodos()
    await expect(total(page, 17)).toBeVisible()
    await expect(button(page, 'Due today')).toBeVisible()
    answerSummary()
    await expect(button(page, '17 Due today')).toBeVisible()
    await expect(button(page, '6 Overdue')).toBeVisible()

    await expect(cards(page, /^Revisit issue/)).toBeHidden()
    await button(page, '1 more').click()
    await expect(cards(page, /^Revisit issue/)).toBeVisible()
    await expect(cards(page, /^Duplicate/)).toBeHidden()
    await button(page, 'To process 4').click()
    await cards(page, /^Duplicate/).click({delay: 500})
    await button(page, 'Cancel').click()

    await cards(page, /^\d+ High intent/).click()
    await expect(page.getByRole('heading', {name: 'High-intent customers'})).toBeInViewport()
  })

  test('a card is snoozed until the evening of the device', async ({app, page}) => {
    await app.signIn(LAYLA)
    await button(page, 'Remind me later').first().click()
    await page.getByRole('radio', {name: '1 hour later'}).click()
    await button(page, 'Cancel').click()
    await button(page, 'Remind me later').first().click()
    await expect(button(page, 'Confirm')).toBeDisabled()
    await page.getByRole('radio', {name: 'This evening'}).click()
    await button(page, 'Confirm').click()
    await expect(page.getByText('4 customers overdue')).toBeHidden()
    await expect(total(page, 13)).toBeVisible()
    await expect
      .poll(() => app.server.control.requests(todoPath(1, 'snooze')).map(({body}) => body))
      .toEqual(['{"snoozeUntil":"2031-01-16T01:00:00.000Z"}'])
  })
})

test('of two completed cards only the one that failed comes back', async ({app, page}) => {
  app.server.control.failNext(todoPath(2, 'resolve'))
  const answer = app.server.control.holdNext(todoPath(2, 'resolve'))
  await app.signIn(LAYLA)
  await button(page, 'Complete').first().click()
  await expect(page.getByText(/Casa Nova/)).toBeHidden()
  await button(page, 'Complete').first().click()
  await expect(total(page, 15)).toBeVisible()
  answer()
  await expect(page.getByText('Action failed, please retry')).toBeVisible()
  await expect(page.getByText(/Casa Nova/)).toBeVisible()
  await expect(total(page, 16)).toBeVisible()
})

test('a double tap on "Complete" finishes one to-do, and a follow-up takes its own away', async ({app, page}) => {
  await app.signIn(LAYLA)
  await button(page, 'Complete').first().dblclick()
  await expect(total(page, 16)).toBeVisible()
  await button(page, 'Follow up').first().click()
  await page.getByRole('dialog').getByRole('textbox', {name: 'Notes'}).fill('Called')
  await page.getByRole('dialog').getByRole('button', {name: 'Confirm'}).click()
  await expect(page.getByText('Follow-up logged')).toBeVisible()
  await button(page, 'Back').click()
  await expect(total(page, 15)).toBeVisible()
})

test('to-dos and the summary lead to the customers list with its quick filter', async ({app, page}) => {
  const lastFilter = () => app.server.control.requests('GET /customers').at(-1)?.query.filter
  await app.signIn(LAYLA)
  const overdue = [/4 customers overdue/, 'overdue'] as const
  for (const [name, filter] of [overdue, [/^View all \d+/, 'high_intent'], overdue] as const) {
    await cards(page, name).click()
    await expect.poll(lastFilter).toBe(filter)
    if (filter === 'overdue') await expect(page.getByText('4 total', {exact: true})).toBeVisible()
    await tab(page, 'Home').click()
  }
})

test('"Follow up" and a briefing line open their customers', async ({app, page}) => {
  await app.signIn(LAYLA)
  await button(page, 'Follow up').first().click()
  await page.getByRole('dialog', {name: 'Log Follow-up'}).getByRole('button', {name: 'Cancel'}).click()
  await expect(page).toHaveURL(/\/customers\/c\d+$/)
  await page.goBack()
  await cards(page, /^AI Morning Brief/).click()
  await cards(page, /AI score dropped/).click()
  await expect(page).toHaveURL(/\/customers\/c\d+$/)
})

test('an approver is asked for each decision, until it is made', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await expect(total(page, 11)).toBeVisible()
  const todo = cards(page, /^Task.+Approve contract HT-\S+0015/)
  await button(page, '5 more').click()
  await expect(todo).toBeVisible()
  await app.open('/approvals/ar-2')
  await page.getByRole('toolbar').getByRole('button', {name: 'Approve'}).click()
  await page.getByRole('dialog').getByRole('button', {name: 'Approve', exact: true}).click()
  await expect(page.getByText('Approve request')).toBeHidden()
  await app.open('/home')
  await expect(total(page, 10)).toBeVisible()
  await button(page, '4 more').click()
  await expect(todo).toBeHidden()
})

test('the customers without a follow-up are counted anew after each', async ({app, page}) => {
  await app.signIn(LAYLA)
  await cards(page, /4 customers overdue/).click()
  await expect(page.getByText('4 total', {exact: true})).toBeVisible()
  await button(page, 'Add Follow-up').first().click()
  await page.getByRole('dialog').getByRole('textbox', {name: 'Notes'}).fill('Called')
  await page.getByRole('dialog').getByRole('button', {name: 'Confirm'}).click()
  await expect(page.getByText('3 total', {exact: true})).toBeVisible()
  await tab(page, 'Home').click()
  await expect(cards(page, /3 customers overdue/)).toBeVisible()
})

test("Accept opens the partner's own page of the dispatch, and home no longer asks for what was answered there", async ({app, page}) => {
  await app.signIn('linh@orvix.demo')
  await button(page, 'Accept').click()
  await expect(page).toHaveURL(/\/my-dispatch\/d5001$/)
  await button(page, 'Accept').click()
  await button(page, 'Confirm').click()
  await expect(page.getByText('Linked customer')).toBeVisible()
  await button(page, 'Back').click()
  await expect(page).toHaveURL(/\/home$/)
  await expect(button(page, 'Accept')).toBeHidden()
})

test('without the dashboard right no summary is asked for; failing to-dos leave the rest standing', async ({app, page}) => {
  const {control} = app.server
  control.failNext('/mobile/todos', {status: 403})
  await app.signIn('minh@orvix.demo')
  const retry = page.getByRole('button', {name: /^(Retry|Thử lại)$/})
  await expect(retry).toBeVisible()
  await expect(page.getByText('0', {exact: true})).toHaveCount(3)
  await retry.click()
  await expect(retry).toBeHidden()
  await expect(page.getByText('0', {exact: true})).not.toHaveCount(3)
  expect(control.requests('/dashboard/*')).toEqual([])
})

test('with nothing to do, the button reloads and opens the customers', async ({app, page}) => {
  const nothing = {items: [], counts: {total: 0, urgent: 0, today: 0, pending: 0}}
  app.server.control.failNext('/mobile/todos', {status: 200, body: {code: 0, data: nothing}}, 2)
  await app.signIn(LAYLA)
  await button(page, 'View customers').click()
  await expect(tab(page, 'Customers')).toHaveAttribute('aria-selected', 'true')
  await expect.poll(() => app.server.control.requests('/mobile/todos').length).toBe(2)
})

test('in Arabic the chevron of a briefing line points left', async ({app, page}) => {
  await app.signIn('fatima@orvix.demo')
  await cards(page, new RegExp(`^${ar.home.briefing.title}`)).click()
  const line = cards(page, /التقييم الذكي/)
  await expect(line.locator('[aria-hidden]').last()).toHaveCSS('transform', 'matrix(-1, 0, 0, 1, 0, 0)')
})
