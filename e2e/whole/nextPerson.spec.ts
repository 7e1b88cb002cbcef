import type {Page, Request} from '@playwright/test'
import type {NavModuleKey} from '../../src/shell/navigation/navModules'
import {FAULTS} from '../faults'
import {button, enter, expect, tab, test} from '../fixtures'
import {microphone} from '../voice/microphone'
import {goBack, IN_DUBAI, leaveModule, LESS_MOTION, onScreen, openModule, otherPhone, shownModules} from './modules'
import {drawn, watchForTrouble} from './watchForTrouble'

test.use({...microphone('voice'), ...IN_DUBAI, ...LESS_MOTION, permissions: ['microphone', 'geolocation']})
// Three walks through all modules.
test.slow()

/** From now on only signing in is answered: whatever else the app shows, it knew before. Gives the calls that wait. */
async function silenceServer(page: Page) {
  const waiting: Request[] = []
  await page.route(
    ({pathname}) => /^\/api\/(?!auth\/login)/.test(pathname),
    route => void waiting.push(route.request()),
  )
  return waiting
}

async function openFilter(page: Page) {
  await button(page, 'Filter').click()
  await expect(page.getByRole('dialog')).toBeVisible()
}

async function closeFilter(page: Page) {
  await page.getByRole('dialog').getByRole('button', {name: 'close'}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
}

/** The filters of these offer the workspace's own statuses, fields and tags. */
const WITH_OPTIONS: NavModuleKey[] = ['customers', 'leads']

const CHANGES: [former: string, next: string, among: NavModuleKey[]][] = [
  ['sara', 'omar', ['approvals', 'partnerships', 'dispatch']],
  ['omar', 'linh', ['customers', 'myDispatch']],
]

for (const [former, next, among] of CHANGES) {
  test(`after ${former} has signed out, ${next} sees what a phone shows that nobody has used`, async ({app, page, browser}) => {
    const findTrouble = await watchForTrouble(page)
    await app.signIn(`${former}@orvix.demo`)
    for (const module of await shownModules(page)) {
      await openModule(page, module)
      expect(await findTrouble(), module.key).toEqual([])
      if (WITH_OPTIONS.includes(module.key)) {
        await openFilter(page)
        await findTrouble()
        await closeFilter(page)
      }
      for (const search of await page.getByRole('textbox').all()) await search.fill('a')
      await leaveModule(page, module)
    }
    await button(page, 'Record').click({delay: 500})
    await button(page, 'Add notes').click()
    await page.getByRole('textbox', {name: 'Notes'}).fill('Between us')
    await expect(page.getByRole('timer')).not.toHaveText('00:00')
    await goBack(page)
    await page.getByRole('button', {name: /^Settings/}).click()
    await button(page, 'Sign out').click()
    await page.getByRole('dialog').getByRole('button', {name: 'Sign out'}).click()
    await expect(page).toHaveURL(/\/login$/)

    const unused = await otherPhone(browser)
    await unused.page.goto(`${app.server.url}/login`)
    const onBoth = <Result>(step: (phone: Page) => Promise<Result>) => Promise.all([step(page), step(unused.page)])
    async function expectTheSame(where: string) {
      await onBoth(drawn)
      await expect(async () => {
        const [shown, expected] = await onBoth(onScreen)
        expect(shown, where).toBe(expected)
      }).toPass({timeout: 20_000})
    }

    const [waiting] = await onBoth(silenceServer)
    await onBoth(phone => enter(phone, `${next}@orvix.demo`))
    await onBoth(phone => expect(tab(phone, 'Home')).toBeVisible())
    await expectTheSame('home')
    const [modules] = await onBoth(shownModules)
    expect(modules.map(({key}) => key)).toEqual(expect.arrayContaining(among))
    await expectTheSame('more')
    for (const module of modules) {
      await onBoth(phone => openModule(phone, module))
      await expectTheSame(module.key)
      if (WITH_OPTIONS.includes(module.key)) {
        await onBoth(openFilter)
        await expectTheSame(`the filter of ${module.key}`)
        await onBoth(closeFilter)
      }
      await onBoth(phone => leaveModule(phone, module))
    }
    await onBoth(phone => button(phone, 'Record').click())
    await onBoth(phone => expect(phone.getByRole('heading', {name: 'Recordings'})).toBeVisible())
    await expectTheSame('recordings')
    expect(await unused.putAway(), FAULTS).toEqual([])

    await goBack(page)
    await button(page, 'Record').click({delay: 500})
    await expect(button(page, 'Add notes')).toBeVisible()
    expect(waiting.filter(call => call.method() === 'POST' && call.url().includes('/voice/recordings'))).toEqual([])
  })
}
