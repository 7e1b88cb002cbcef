import {screenRoutes} from '../scripts/screenRoutes'
import {expect, test} from './fixtures'

const TESTS = 4
const screens = screenRoutes().filter(({name}) => !['login', 'register', 'dev-boot-preview'].includes(name))

for (let part = 0; part < TESTS; part++) {
  test(`every screen opens by its address (${part + 1} of ${TESTS})`, async ({app, page}) => {
    test.slow()
    await app.signIn('sara@orvix.demo')
    for (const {name, path} of screens.filter((_, index) => index % TESTS === part)) {
      await app.open(path.replace('[id]', '1'))
      await expect(page.getByText('AI CRM · GCC'), name).toBeHidden()
      await expect(page.locator('#root'), name).toHaveText(/\p{L}{3}/u)
      await expect(page, name).not.toHaveURL(/login/)
    }
  })
}

test('on a wide window the app runs in a phone, and the address follows it', async ({app, page}) => {
  await page.setViewportSize({width: 1280, height: 900})
  await app.open('/login')
  const phone = page.frameLocator('iframe[title="Orvix CRM"]')
  await phone.getByRole('link', {name: 'Create workspace'}).click()
  await expect(page).toHaveURL(/\/register$/)
  await page.reload()
  await expect(phone.getByText('Create workspace').first()).toBeVisible()
})

test.describe('on a real phone', () => {
  test.use({isMobile: true})

  test('the app has the whole screen', async ({app, page}) => {
    await app.open('/login')
    await expect(page.getByRole('button', {name: 'Sign in'})).toBeVisible()
  })
})
