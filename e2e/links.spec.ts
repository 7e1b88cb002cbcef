import {callHandle} from './callHandle'
import {enter, expect, test} from './fixtures'

const HOME = /\/home$/

test('a link to a lead waits for the sign-in and is followed once', async ({app, page}) => {
  await app.open()
  await expect(page).toHaveURL(/login/)
  await callHandle(page, 'openLink', `${app.server.url}/leads/l2001`)
  await enter(page, 'sara@orvix.demo')
  await expect(page).toHaveURL(/\/leads\/l2001$/)

  await page.goBack()
  await expect(page).toHaveURL(HOME)
  await page.reload()
  await expect(page.getByText('Sara Whitfield')).toBeVisible()
  await expect(page).toHaveURL(HOME)
})

test('a link that has waited 31 minutes is forgotten', async ({app, page}) => {
  await app.open()
  await expect(page).toHaveURL(/login/)
  await callHandle(page, 'openLink', `${app.server.url}/leads/l2001`)
  await page.clock.setFixedTime(Date.now() + 31 * 60_000)
  await enter(page, 'sara@orvix.demo')
  await expect(page.getByText('Sara Whitfield')).toBeVisible()
  await expect(page).toHaveURL(HOME)
  expect(await page.evaluate(() => localStorage.getItem('dv.pendingDeepLink'))).toBeNull()
})

test('a link that comes while someone types opens its page, and what was typed is there afterwards', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/profile')
  await page.getByRole('button', {name: 'Edit profile'}).click()
  const name = page.getByRole('textbox', {name: 'Name'})
  await name.fill('Sara W')
  await callHandle(page, 'openLink', `${app.server.url}/leads/l2001`)
  await expect(page).toHaveURL(/\/leads\/l2001$/)
  await page.getByRole('button', {name: 'Back'}).click()
  await expect(page).toHaveURL(/\/profile$/)
  await expect(name).toHaveValue('Sara W')
})

test('a link into another workspace asks, switches and opens', async ({app, page}) => {
  await app.signIn('layla@orvix.demo')
  await expect(page).toHaveURL(HOME)
  await callHandle(page, 'openLink', `${app.server.url}/crm/dispatches?highlight=d7&tenant=ws-lotus`)
  await expect(page.getByText('This belongs to “Saigon Lotus Home”.')).toBeVisible()

  await page.getByRole('button', {name: 'Switch and open'}).click()
  await expect(page).toHaveURL(/\/dispatch\/d7$/)
  await page.goBack()
  await expect(page).toHaveURL(HOME)
  await expect(page.getByText('Layla H.')).toBeVisible()
})

test('a link into a workspace of others says so', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await expect(page).toHaveURL(HOME)
  await callHandle(page, 'openLink', `${app.server.url}/leads/l2015?tenant=ws-lotus`)
  await expect(page.getByText("a different company that your account can't see")).toBeVisible()
  await page.getByRole('button', {name: 'Confirm'}).click()
  await expect(page).toHaveURL(HOME)
})

test('an address without a screen opens in the browser, also before the sign-in', async ({app, page}) => {
  await app.open()
  await expect(page).toHaveURL(/login/)
  for (const address of ['/settings', '/quotes/view?token=q1']) {
    const opened = page.context().waitForEvent('page')
    await callHandle(page, 'openLink', app.server.url + address)
    const browser = await opened
    expect(browser.url()).toBe(app.server.url + address)
    await browser.close()
  }
  await expect(page).toHaveURL(/login/)
})

test('a tapped message opens what it names, and home when it names nothing', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/settings')
  await expect(page.getByText('Appearance')).toBeVisible()
  const taps = [
    [{type: 'whatsapp_conversation', conversationId: 'c1'}, /\/whatsapp\/c1$/],
    [{entityType: 'order', entityId: 'o/1'}, /\/orders\/o%2F1$/],
    [{mobileRoute: '/leads/../voice-recorder'}, HOME],
    [{type: 'customer', customerId: 'c1001'}, /\/customers\/c1001$/],
    [{nonsense: true}, HOME],
    [{mobileRoute: '/leads/l2001/no-such-page'}, HOME],
    [{entityType: 'lead', entityId: 'l2001'}, /\/leads\/l2001$/],
  ] as const
  for (const [data, address] of taps) {
    await callHandle(page, 'tapNotification', data)
    await expect(page).toHaveURL(address)
  }
})

test('a tap that starts the app opens its page after the start', async ({app, page}) => {
  app.server.control.hold('/auth/me')
  await app.signIn('sara@orvix.demo')
  await callHandle(page, 'tapNotification', {entityType: 'lead', entityId: 'l2001'})
  app.server.control.release('/auth/me')
  await expect(page).toHaveURL(/\/leads\/l2001$/)
  await page.getByRole('button', {name: 'Back'}).click()
  await expect(page).toHaveURL(HOME)
})

test('after a sign-out the phone gets no more messages of that person', async ({app, page}) => {
  const {control} = app.server
  const registered = () => control.pushRegistrations().map(({personId}) => personId)
  const signOut = async () => {
    await page.goto(`${app.server.url}/settings`)
    await page.getByRole('button', {name: 'Sign out'}).click()
    await page.getByRole('button', {name: 'Sign out'}).last().click()
    await expect(page).toHaveURL(/login/)
  }
  await app.open()
  await callHandle(page, 'setPushToken', 'T1')
  await enter(page, 'sara@orvix.demo')
  await expect.poll(registered).toEqual(['u-sara'])
  await signOut()
  expect(registered()).toEqual([])

  // What could not be told to the server then is made up for by the next person's sign-in, also without an inbox.
  await enter(page, 'sara@orvix.demo')
  await expect.poll(registered).toEqual(['u-sara'])
  control.failNext('DELETE /notifications/push/register-expo')
  await signOut()
  expect(registered()).toEqual(['u-sara'])
  await enter(page, 'linh@orvix.demo')
  await expect.poll(registered).toEqual([])
})
