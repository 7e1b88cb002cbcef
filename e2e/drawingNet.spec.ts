import type {Page} from '@playwright/test'
import en from '../src/locales/en.json'
import {button, expect, tab, test} from './fixtures'

test.use({askedFault: /console error: .*cannot be drawn/})

const notice = (page: Page) => page.getByText(en.errors.unknown).filter({visible: true})

/** Whatever shows this text fails to draw, until the returned function is called. */
async function breakText(page: Page, text: string) {
  await page.evaluate(broken => {
    Object.defineProperty(HTMLElement.prototype, 'textContent', {
      configurable: true,
      get() {
        return Reflect.get(Node.prototype, 'textContent', this)
      },
      set(value: string) {
        if (value === broken) throw new Error(`"${broken}" cannot be drawn`)
        Reflect.set(Node.prototype, 'textContent', value, this)
      },
    })
  }, text)
  return () => page.evaluate(() => Reflect.deleteProperty(HTMLElement.prototype, 'textContent'))
}

test('beside a tab that fails to draw the bar works, and the tab can be tried again', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/home')
  await expect(page.getByText('My shortcuts')).toBeVisible()
  const mend = await breakText(page, 'Public sea')
  await tab(page, 'Customers').click()
  await expect(notice(page)).toBeVisible()

  await tab(page, 'Home').click()
  await expect(page.getByText('My shortcuts')).toBeVisible()
  await tab(page, 'Customers').click()
  await mend()
  await button(page, en.common.retry).click()
  await expect(page.getByRole('listitem').first()).toBeVisible()
})

test('from a screen that fails to draw the way leads back', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/more')
  await breakText(page, 'Edit profile')
  await page.getByRole('button', {name: 'Layla Haddad'}).click()
  await expect(notice(page)).toBeVisible()
  await button(page, 'Back').click()
  await expect(page).toHaveURL(/\/more$/)
  await expect(tab(page, 'Home')).toBeVisible()
})

test('a sheet that fails to draw can be closed and tried again', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/profile')
  const sheet = page.getByRole('dialog')
  const mend = await breakText(page, 'Save')
  await page.getByText('Edit profile').click()
  await expect(sheet).toContainText(en.errors.unknown)
  await sheet.getByRole('button', {name: 'close'}).click()
  await expect(sheet).toBeHidden()

  await page.getByText('Edit profile').click()
  await expect(sheet).toContainText(en.errors.unknown)
  await mend()
  await button(page, en.common.retry).click()
  await expect(sheet.getByRole('textbox', {name: 'Name'})).toHaveValue('Layla Haddad')
})
