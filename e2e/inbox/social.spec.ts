import {button, expect, test} from '../fixtures'

test('an Instagram message gets a quick reply and its answer, and its card links a customer', async ({app, page}) => {
  const {control} = app.server
  await page.clock.install()
  await app.signIn('layla@orvix.demo', '/inbox/social/social-own')
  await expect(page.getByRole('heading', {name: 'dana.interiors'})).toBeVisible()
  await button(page, 'Quick replies').click()
  await page.getByText('Opening hours').click()
  control.failNext('/social/conversations/social-own/reply', {status: 422})
  await button(page, 'Send').click()
  await button(page, 'Failed — retry').click()
  await expect(page.getByRole('listitem').filter({hasText: 'Our showroom is open from 9'})).not.toContainText(/Sending|Failed/)

  control.advanceClock(15_000)
  await page.clock.fastForward(15_000)
  const [reply, answer] = control.messagesOf('social-own').slice(-2)
  expect(reply?.body).toContain('Our showroom is open from 9')
  await expect(page.getByText(String(answer?.body))).toBeVisible()

  await button(page, 'Customer').click()
  const candidate = page.getByRole('radio', {name: /Customer$/}).first()
  const [name = ''] = (await candidate.innerText()).split('\n')
  await candidate.click()
  await button(page, 'Link').click()
  await expect(button(page, 'View customer')).toBeVisible()
  await expect(page.getByText(name, {exact: true})).toBeVisible()
})

test('a stranger’s card shows what they wrote of themselves, and makes a lead', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/inbox/social/card/social-stranger')
  await expect(page.getByText('+971 55 010 2030', {exact: true})).toBeVisible()
  await button(page, 'New lead').click()
  await expect(button(page, 'View lead')).toBeVisible()
})

test('a commenter becomes a lead, is unlinked, and is linked to a customer who is in sight', async ({app, page}) => {
  const search = page.getByRole('textbox', {name: 'Search customers or leads'})
  const submit = page.getByRole('dialog').getByRole('button', {name: 'Create lead'})
  await app.signIn('sara@orvix.demo', '/inbox/comment/card/thread-phone')
  await button(page, 'Create lead').click()
  await expect(page.getByText(/Found in the comments: \+971/)).toBeVisible()
  await submit.click()
  await expect(page.getByText('Required', {exact: true})).toBeVisible()
  await page.getByRole('button', {name: /^Region:/}).click()
  await button(page, 'Algeria').click()
  await button(page, 'Select at this level').click()
  await submit.click()
  await expect(page.getByText(/Lead LD-\d+ created/)).toBeVisible()

  app.server.control.failNext('POST /social-comments/*', {status: 200, body: {code: 1, message: 'This lead is locked.'}})
  await button(page, 'Unlink').click()
  await expect(page.getByText('This lead is locked.')).toBeVisible()
  await button(page, 'Unlink').click()
  await search.fill('Daniel Okafor')
  await page.getByRole('radio', {name: /^Daniel Okafor.*Lead$/}).click()
  await expect(button(page, 'Link')).toBeEnabled()
  await search.fill('Al ')
  const customer = page.getByRole('radio', {name: /Customer$/}).first()
  await expect(customer).toBeVisible()
  await expect(page.getByRole('radio', {name: /^Daniel Okafor/})).toBeHidden()
  await expect(button(page, 'Link')).toBeDisabled()
  await customer.click()
  await button(page, 'Link').click()
  await expect(button(page, 'View customer')).toBeVisible()
})

test('unlinking the customer uncovers the lead', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/inbox/comment/card/thread-customer')
  await expect(button(page, 'View customer')).toBeVisible()
  await button(page, 'Unlink').click()
  await expect(button(page, 'View lead')).toBeVisible()
})

test('without the right to manage, a commenter’s card can only be read', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/inbox/comment/card/thread-plain')
  await expect(page.getByText('Not linked to a customer or lead yet')).toBeVisible()
  await expect(page.getByRole('button', {name: /^(Create lead|Link)$/})).toHaveCount(0)
})
