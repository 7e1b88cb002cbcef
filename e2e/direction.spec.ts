import type {Page} from '@playwright/test'
import {PASSWORD} from '../sample-server/people'
import {callHandle} from './callHandle'
import {button, enter, expect, test} from './fixtures'

async function choose(page: Page, menu: string, language: string) {
  await page.getByRole('button', {name: menu}).click()
  await page.getByRole('radio', {name: language}).click()
}

/** The language button stands at the end of the first row. */
async function expectEnd(page: Page, menu: string, side: 'left' | 'right') {
  const button = page.getByRole('button', {name: menu})
  await expect(button).toBeVisible()
  const {x, width} = (await button.boundingBox()) ?? {x: NaN, width: NaN}
  const toLeft = x
  const toRight = page.viewportSize()!.width - x - width
  expect(toLeft < toRight ? 'left' : 'right').toBe(side)
}

test('Arabic turns the page round after a restart, and it stays so', async ({app, page}) => {
  await app.open('/login')
  await expectEnd(page, 'Language', 'right')
  await choose(page, 'Language', 'العربية')
  await expect(page.getByRole('button', {name: 'تسجيل الدخول'})).toBeVisible()
  await expectEnd(page, 'اللغة', 'right')

  await page.getByRole('button', {name: 'إعادة التشغيل الآن'}).click()
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl')
  await expectEnd(page, 'اللغة', 'left')
  await page.reload()
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl')
  await expectEnd(page, 'اللغة', 'left')

  await choose(page, 'اللغة', 'English')
  await page.getByRole('button', {name: 'Restart now'}).click()
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr')
  await expectEnd(page, 'Language', 'right')
})

test('who goes back to English without a restart stays left to right', async ({app, page}) => {
  await app.open('/login')
  await choose(page, 'Language', 'العربية')
  await page.getByRole('button', {name: 'لاحقًا'}).click()
  await choose(page, 'اللغة', 'English')
  await expect(page.getByRole('button', {name: 'Sign in'})).toBeVisible()
  await expect(page.getByText('Restart now')).toBeHidden()
  await page.reload()
  await expectEnd(page, 'Language', 'right')
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr')
})

for (const [answer, direction] of [['إعادة التشغيل الآن', 'rtl'], ['لاحقًا', 'ltr']] as const) {
  test(`a sign-in into Arabic offers the restart once, and the waiting link opens ${direction}`, async ({app, page}) => {
    await app.open('/login')
    await expect(button(page, 'Sign in')).toBeVisible()
    await callHandle(page, 'openLink', `${app.server.url}/leads/l2001`)
    await enter(page, 'fatima@orvix.demo')
    await button(page, answer).click()
    await expect(page.locator('html')).toHaveAttribute('dir', direction)
    await expect(page).toHaveURL(/\/leads\/l2001$/)

    await page.goBack()
    await expect(page.getByText('فاطمة الزعابي')).toBeVisible()
    await expect(button(page, 'لاحقًا')).toBeHidden()
  })
}

test('a page whose letters and icons fail to load shows its texts all the same', async ({app, page}) => {
  await page.route('**/*.ttf*', route => route.abort())
  await app.open('/login')
  await choose(page, 'Language', 'العربية')
  await page.getByRole('button', {name: 'إعادة التشغيل الآن'}).click()
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl')
  await expect(page.getByRole('button', {name: 'تسجيل الدخول'})).toBeVisible()
})

test.describe('in an Arabic browser', () => {
  test.use({locale: 'ar-AE'})

  test('letters that never come do not hold the splash', async ({app, page}) => {
    await page.route('**/NotoSansArabic*', () => undefined)
    await page.goto(`${app.server.url}/login`, {waitUntil: 'commit'})
    await expect(page.getByRole('button', {name: 'تسجيل الدخول'})).toBeVisible()
  })

  test('a sign-in into English offers the restart too', async ({app, page}) => {
    await app.open('/login')
    await page.getByRole('textbox').first().fill('sara@orvix.demo')
    await page.getByLabel('كلمة المرور', {exact: true}).fill(PASSWORD)
    await button(page, 'تسجيل الدخول').click()
    await button(page, 'Restart now').click()
    await expect(page.locator('html')).toHaveAttribute('dir', 'ltr')
    await expect(page.getByText('Sara Whitfield')).toBeVisible()
  })

  test('the first visit reads from the right already', async ({app, page}) => {
    await app.open('/login')
    await expectEnd(page, 'اللغة', 'left')
  })
})
