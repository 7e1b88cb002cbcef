import type {Browser, Page} from '@playwright/test'
import en from '../../src/locales/en.json'
import type {NavModuleKey} from '../../src/shell/navigation/navModules'
import {watchForFaults} from '../faults'
import {button, expect, tab} from '../fixtures'

export type Texts = Pick<typeof en, 'common' | 'more' | 'tabs'>

interface ShownModule {
  key: NavModuleKey
  name: string
  onBar: boolean
}

/** For `test.use`: the route planning and a check-in ask where the phone is. */
export const IN_DUBAI = {geolocation: {latitude: 25.0772, longitude: 55.1394}, permissions: ['geolocation']}

/** For `test.use` in a long walk: sliding sheets and pulsing placeholders would take most of its time. */
export const LESS_MOTION = {contextOptions: {reducedMotion: 'reduce'}} as const

/** What a screen reader finds on the screen; those that lie behind it are left out. */
export const onScreen = (page: Page) => page.locator('body').ariaSnapshot()

/** The rows of the list on the screen, without its headings. */
export const rows = (page: Page) => page.getByRole('listitem').filter({hasNot: page.getByRole('heading')})

/** The modules that the bar and More offer to who is signed in. */
export async function shownModules(page: Page, {more, tabs}: Texts = en): Promise<ShownModule[]> {
  await tab(page, tabs.more).click()
  await expect(page.getByRole('heading', {name: more.settings})).toBeVisible()
  const screen = await onScreen(page)
  const offers = (role: string, name: string) => new RegExp(`${role} "${name}(,? \\d+\\+?)?"`).test(screen)
  return Object.entries(more.moduleItems)
    .filter(([, name]) => offers('(tab|button)', name))
    .map(([key, name]) => ({key: key as NavModuleKey, name, onBar: offers('tab', name)}))
}

/** Does what leads to another screen, and waits until the app is there. */
export async function move(page: Page, step: () => Promise<unknown>) {
  const from = page.url()
  await step()
  await expect(page).not.toHaveURL(from)
}

/** The kit's own Back button has that name in every language. */
export const goBack = (page: Page, {common}: Texts = en) => move(page, () => button(page, 'Back').or(button(page, common.back)).click())

/** From More; `leaveModule` leads there again. */
export const openModule = (page: Page, {name, onBar}: Omit<ShownModule, 'key'>) =>
  move(page, () => (onBar ? tab(page, name) : page.getByRole('button', {name: new RegExp(`^${name}( \\d+\\+?)?$`)})).click())

export async function leaveModule(page: Page, {onBar}: Pick<ShownModule, 'onBar'>, {tabs}: Texts = en) {
  await (onBar ? tab(page, tabs.more) : button(page, 'Back')).click()
  await expect(page).toHaveURL(/\/more$/)
}

/** A second phone. `putAway` gives what it did that no page may do. */
export async function otherPhone(browser: Browser) {
  const context = await browser.newContext(LESS_MOTION.contextOptions)
  const findFaults = await watchForFaults(context)
  return {page: await context.newPage(), putAway: () => findFaults().finally(() => context.close())}
}
