import type {Page} from '@playwright/test'
import {button, expect, tab, test} from '../fixtures'

// Tuesday noon in Dubai.
test.use({fixedTime: '2026-03-10T08:00:00Z'})

const cards = (page: Page) => page.getByText(/^Due time: /)
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', {name, exact: true})

test('an overdue revisit is submitted after three choices, and then shows the answers', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/revisits')
  await expect(page.getByText('25', {exact: true})).toBeVisible()
  await tab(page, 'Overdue').click()
  await expect(page.getByText('Pending', {exact: true})).toHaveCount(1)
  await cards(page).first().click()
  await button(page, 'Submit').click()
  for (const choice of ['Not contacted', 'Neutral', 'Weak']) {
    await expect(inSheet(page, 'Submit')).toBeDisabled()
    await inSheet(page, choice).click()
  }
  await page.getByRole('textbox', {name: 'Notes'}).fill(' Call again in May ')
  app.server.control.failNext(`PUT ${new URL(page.url()).pathname}/complete`, {status: 422, body: {message: 'Not today'}})
  await inSheet(page, 'Submit').click()
  await expect(page.getByRole('dialog').getByText('Not today')).toBeVisible()
  // Stored, though no answer says so: the next press finds it done.
  app.server.control.failNext(`PUT ${new URL(page.url()).pathname}/complete`, {status: 504, done: true})
  await inSheet(page, 'Submit').click()
  await expect(page.getByRole('dialog').getByText(/^Server error/)).toBeVisible()
  // Another answer isn't the one that was stored.
  await inSheet(page, 'Strong').click()
  await inSheet(page, 'Submit').click()
  await expect(page.getByRole('dialog').getByText(/^Someone else has changed/)).toBeVisible()
  await inSheet(page, 'Weak').click()
  await inSheet(page, 'Submit').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  for (const text of ['Completed', 'Neutral', 'Weak', 'Call again in May']) {
    await expect(page.getByText(text, {exact: true}).last()).toBeVisible()
  }
  await expect(button(page, 'Submit')).toBeHidden()
})

test('the question before cancelling has two different buttons, and the page a way back', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/revisits')
  await page.getByText('Pending', {exact: true}).nth(1).click()
  await button(page, 'Cancel').click()
  await expect(inSheet(page, 'Cancel')).toHaveCount(1)
  await inSheet(page, 'Cancel revisit').click()
  await expect(page.getByText('Submitted')).toBeVisible()
  await expect(page.getByText('Revisited by')).toBeVisible()
  await expect(button(page, 'Submit')).toBeHidden()
  expect(app.server.control.requests(`${new URL(page.url()).pathname}/cancel`).map(({body}) => body)).toEqual(['{}'])
  await button(page, 'Back').click()
  await expect(page).toHaveURL(/\/revisits$/)
})

test('a further page that failed can be asked for again', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/revisits')
  await cards(page).first().hover()
  app.server.control.failNext('/revisits', {status: 400})
  const scrollTo = (text: string) =>
    expect(async () => {
      await page.mouse.wheel(0, 3000)
      await expect(page.getByText(text)).toBeVisible({timeout: 500})
    }).toPass()
  await scrollTo('Retry')
  await button(page, 'Retry').dispatchEvent('click')
  await scrollTo('No more')
})
