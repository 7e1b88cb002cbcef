import type {Page} from '@playwright/test'
import en from '../src/locales/en.json'
import vi from '../src/locales/vi.json'
import {FAULTS, watchForFaults} from './faults'
import {button, enter, expect, tab, test} from './fixtures'

const LAYOUT = '/user-preferences/nav-layout'

const back = (page: Page) => page.getByRole('button', {name: 'Back'})
const expectBar = (page: Page, ...names: string[]) => expect(page.getByRole('tab')).toContainText(names)

/** Saves a bar and shortcuts for who is signed in, as another device would. */
const saveElsewhere = (page: Page, tabSlots: string[], homeShortcuts: string[] = []) =>
  page.evaluate(
    async ([path, body]) => {
      const headers = {Authorization: `Bearer ${localStorage.getItem('dv.accessToken')}`, 'Content-Type': 'application/json'}
      await fetch(`/api${path}`, {method: 'PUT', headers, body})
    },
    [LAYOUT, JSON.stringify({tabSlots, homeShortcuts})] as const,
  )

const RIGHTS = [
  {email: 'minh@orvix.demo', texts: vi, bar: ['customers', 'notifications'], more: ['schedule']},
  {email: 'linh@orvix.demo', texts: en, bar: ['customers', 'notifications'], more: ['schedule', 'myDispatch']},
  {email: 'omar@orvix.demo', texts: en, bar: ['customers', 'notifications'], more: ['partnerships', 'dispatch'], not: ['myDispatch', 'whatsapp']},
] as const

for (const {email, texts, bar, more, ...others} of RIGHTS) {
  test(`${email} sees the modules of their role and workspace`, async ({app, page}) => {
    const {moduleItems} = texts.more
    await app.signIn(email)
    await expectBar(page, texts.tabs.home, ...bar.map(key => moduleItems[key]), texts.tabs.more)
    await tab(page, texts.tabs.more).click()
    for (const key of more) await expect(button(page, moduleItems[key])).toBeVisible()

    const hidden = 'not' in others ? others.not : (['leads', 'quotes', 'approvals', 'partnerships', 'dispatch', 'whatsapp'] as const)
    for (const key of hidden) await expect(button(page, moduleItems[key])).toBeHidden()
  })
}

test('the counts on the bar follow the server without a touch', async ({app, page}) => {
  app.server.control.setBadges({inbox: 150, notifications: 0, approvals: 2})
  await page.clock.install()
  await app.signIn('sara@orvix.demo')
  await expect(tab(page, 'Inbox')).toContainText('99+')
  await expect(tab(page, 'Inbox')).toHaveAccessibleName('Inbox, 99+')
  await expect(page.getByRole('tablist').getByRole('button')).toHaveCount(0)
  await expect(tab(page, 'Customers')).not.toContainText(/\d/)

  app.server.control.setBadges({inbox: 0})
  await page.clock.fastForward(60_000)
  await expect(tab(page, 'Inbox')).not.toContainText(/\d/)
  await tab(page, 'More').click()
  await expect(page.getByRole('button', {name: 'Approvals'})).toContainText('2')
})

for (const [list, row, leave] of [
  ['/whatsapp', 'Hannah Brooks', 'Back'],
  ['/recordings', 'Room by room', 'close'],
] as const) {
  test(`two quick taps on a row of ${list} open its page once`, async ({app, page}) => {
    await app.signIn('layla@orvix.demo', list)
    await page.getByText(row, {exact: true}).evaluate((name: HTMLElement) => {
      name.click()
      name.click()
    })
    await expect(page).not.toHaveURL(RegExp(`${list}$`))
    await button(page, leave).last().click()
    await expect(page).toHaveURL(RegExp(`${list}$`))
  })
}

test('a tab shows at once, however long its rows take', async ({app, page}) => {
  app.server.control.hold('/customers')
  await app.signIn('sara@orvix.demo')
  await tab(page, 'Customers').click()
  await expect(tab(page, 'Mine')).toBeVisible()
})

test('shortcuts and bell tell what waits behind them', async ({app, page}) => {
  app.server.control.setBadges({notifications: 120, approvals: 3})
  await app.signIn('sara@orvix.demo')
  await saveElsewhere(page, [], ['approvals', 'leads'])
  await app.open('/home')
  await expect(page.getByRole('button', {name: 'Approvals'})).toContainText('3')
  await expect(button(page, 'Leads')).toBeVisible()
  // The bell goes by this name in English.
  const bell = button(page, 'Inbox')
  await expect(bell).toContainText('99+')
  await bell.click()
  await expect(page).toHaveURL(/\/notifications$/)
  await back(page).click()
  await expect(page).toHaveURL(/\/home$/)

  // Without an inbox the notifications have their place on the bar.
  await app.signIn('omar@orvix.demo')
  await expect(tab(page, 'Notifications')).toContainText('99+')
  await expect(bell).toBeHidden()
})

test('a module moves from More to the bar, on every device of the person', async ({app, page, browser}) => {
  await app.signIn('sara@orvix.demo')
  await tab(page, 'More').click()
  await button(page, 'Leads').click()
  await expect(page).toHaveURL(/\/leads$/)
  await back(page).click()
  await expect(page).toHaveURL(/\/more$/)

  await page.getByRole('button', {name: 'Bottom navigation'}).click()
  await expect(button(page, 'Save')).toBeDisabled()
  await page.getByRole('button', {name: 'Slot 2'}).click()
  await expect(page.getByRole('radio', {name: 'Customers'})).toBeDisabled()
  await page.getByRole('radio', {name: 'Leads'}).click()
  await button(page, 'Save').click()
  await expect(page.getByText('Bottom navigation updated')).toBeVisible()
  await expectBar(page, 'Home', 'Customers', 'Leads', 'More')
  await expect(button(page, 'Leads')).toBeHidden()
  await expect(page.getByRole('button', {name: 'Inbox'})).toBeVisible()

  await tab(page, 'Leads').click()
  await expect(tab(page, 'My Leads')).toBeVisible()
  await expect(back(page)).toBeHidden()

  const other = await browser.newContext()
  const findFaults = await watchForFaults(other)
  const otherPage = await other.newPage()
  await otherPage.goto(app.server.url)
  await enter(otherPage, 'sara@orvix.demo')
  await expectBar(otherPage, 'Home', 'Customers', 'Leads', 'More')
  expect(await findFaults(), FAULTS).toEqual([])
  await other.close()
})

test('deselecting every shortcut is a choice, and brings the usual ones back', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await saveElsewhere(page, ['quotes', 'orders'], ['kpi', 'a-module-of-tomorrow'])
  await app.open('/settings/nav-layout')
  await expect(page.getByText('2 selected')).toBeVisible()
  await page.getByRole('button', {name: 'Choose home shortcuts'}).click()
  await page.getByRole('checkbox', {name: 'KPI'}).click()
  await page.getByRole('checkbox', {name: 'Revisits'}).click()
  await page.getByRole('button', {name: 'close'}).click()
  await button(page, 'Save').click()
  await expect(page).toHaveURL(/\/home$/)
  const lastSaved = () => JSON.parse(app.server.control.requests(`PUT ${LAYOUT}`).at(-1)?.body ?? '')
  expect(lastSaved()).toEqual({tabSlots: ['quotes', 'orders'], homeShortcuts: ['a-module-of-tomorrow', 'revisits']})

  await saveElsewhere(page, ['quotes', 'orders'], ['kpi'])
  await app.open('/settings/nav-layout')
  await page.getByRole('button', {name: 'Choose home shortcuts'}).click()
  await page.getByRole('checkbox', {name: 'KPI'}).click()
  await page.getByRole('button', {name: 'close'}).click()
  await expect(page.getByText('None', {exact: true})).toBeVisible()
  await button(page, 'Save').click()
  await expect(button(page, 'Leads')).toBeVisible()
  expect(lastSaved().homeShortcuts).toEqual([])
})

test('whoever leaves the editor while it saves stays where they went', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await tab(page, 'More').click()
  await page.getByRole('button', {name: 'Bottom navigation'}).click()
  await page.getByRole('button', {name: 'Slot 2'}).click()
  await page.getByRole('radio', {name: 'Leads'}).click()
  app.server.control.hold(`PUT ${LAYOUT}`)
  await button(page, 'Save').click()
  // What was chosen now would be lost with the page.
  await expect(page.getByText('Slot 1')).toBeVisible()
  await expect(page.getByRole('button', {name: 'Slot 1'})).toBeHidden()
  await back(page).click()
  await expect(page).toHaveURL(/\/more$/)
  app.server.control.release(`PUT ${LAYOUT}`)
  await expect(page.getByText('Bottom navigation updated')).toBeVisible()
  await expect(page).toHaveURL(/\/more$/)
})

test('a choice that could not be read is never replaced', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await saveElsewhere(page, ['quotes', 'orders'])
  app.server.control.failNext(`GET ${LAYOUT}`, {status: 400}, 2)
  await app.open('/more')
  await expect(tab(page, 'Inbox')).toBeVisible()
  await page.getByRole('button', {name: 'Bottom navigation'}).click()
  await expect(page.getByText('Load failed')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  await expect(page.getByRole('button', {name: 'Slot 1'})).toBeHidden()

  await button(page, 'Retry').click()
  await expect(page.getByRole('button', {name: 'Slot 1'})).toContainText('Quotes')
})

test('the saved bar of the last person does not reach the next one', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await saveElsewhere(page, ['quotes', 'orders'])
  const loads = () => app.server.control.requests(`GET ${LAYOUT}`)
  await page.goto('about:blank')
  const before = loads().length
  const letGo = app.server.control.holdNext(`GET ${LAYOUT}`)
  await app.open('/more')
  await expect.poll(loads).toHaveLength(before + 1)
  await page.getByRole('button', {name: /^Settings/}).click()
  await button(page, 'Sign out').click()
  await button(page, 'Sign out').last().click()
  await enter(page, 'omar@orvix.demo')
  await expectBar(page, 'Home', 'Customers', 'Notifications', 'More')

  const answered = page.waitForResponse(async response => (await response.text()).includes('"tabSlots":["quotes"'))
  letGo()
  await answered
  await tab(page, 'More').click()
  await expect(button(page, 'Quotes')).toBeVisible()
  await expectBar(page, 'Home', 'Customers', 'Notifications', 'More')
})

test('tabs are drawn when first opened, and stay as they were left', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await expect(page.getByText('My shortcuts')).toBeVisible()
  await expect(page.getByText('Daily work')).toHaveCount(0)

  await tab(page, 'More').click()
  await button(page, 'Orders').scrollIntoViewIfNeeded()
  const place = await button(page, 'Orders').boundingBox()
  await tab(page, 'Home').click()
  await expect(page.getByText('My shortcuts')).toBeVisible()
  await tab(page, 'More').click()
  expect(await button(page, 'Orders').boundingBox()).toEqual(place)
})

test('the record button opens the recordings, held down the recorder', async ({app, page}) => {
  await app.signIn('sara@orvix.demo')
  await button(page, 'Record').click()
  await expect(page).toHaveURL(/\/recordings$/)
  await page.goBack()
  await button(page, 'Record').click({delay: 400})
  await expect(page).toHaveURL(/\/voice-recorder\?mode=quick$/)
})

test('in Arabic the bar begins at the right', async ({app, page}) => {
  await app.signIn('fatima@orvix.demo')
  await expect(page.getByRole('tab').first()).toContainText('الرئيسية')
  const places = await Promise.all((await page.getByRole('tab').all()).map(item => item.boundingBox()))
  expect(places).toHaveLength(4)
  const fromTheRight = places.map(place => place!.x).sort((a, b) => b - a)
  expect(places.map(place => place!.x)).toEqual(fromTheRight)
})
