import type {Page} from '@playwright/test'
import {callHandle} from './callHandle'
import {button, expect, test} from './fixtures'

const NEWER = {versionCode: 2, versionName: '1.1.0', downloadUrl: 'https://files.example/orvix.apk', updateLog: 'Quicker lists'}
const offer = (page: Page) => page.getByRole('heading', {name: 'New version 1.1.0 available'})
const downloading = (page: Page) => page.getByRole('progressbar', {name: 'Downloading'})

test('a browser is offered no package', async ({app, page}) => {
  app.server.control.offerVersion({...NEWER, forceUpdate: true})
  await app.signIn('sara@orvix.demo', '/settings')
  await page.getByRole('button', {name: 'Check for updates'}).click()
  await expect(page.getByText('Current version v1.0.0')).toBeVisible()
  await expect(offer(page)).toBeHidden()
})

test('a required package covers the app until its installer has started', async ({app, page}) => {
  app.server.control.offerVersion({...NEWER, forceUpdate: true})
  await app.signIn('sara@orvix.demo')
  await callHandle(page, 'packageUpdates', true)
  await page.reload()
  await expect(offer(page)).toBeVisible()
  await expect(page.getByText('Quicker lists')).toBeVisible()
  await expect(button(page, 'Later')).toBeHidden()
  await page.keyboard.press('Escape')
  await page.mouse.click(5, 40)
  await expect(offer(page)).toBeVisible()

  await button(page, 'Update now').click()
  await expect(downloading(page)).toHaveAttribute('aria-valuenow', /^[1-9]\d$/)
  await expect(offer(page)).toBeHidden()
  expect(await callHandle(page, 'installerStarts')).toBe(1)
})

test('an optional package waits for the next start or the next check', async ({app, page}) => {
  app.server.control.offerVersion(NEWER)
  await app.signIn('sara@orvix.demo', '/settings')
  await callHandle(page, 'packageUpdates', true)
  await page.reload()
  await button(page, 'Later').click()
  await expect(offer(page)).toBeHidden()
  await page.getByRole('button', {name: 'Check for updates'}).click()
  await expect(offer(page)).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(offer(page)).toBeHidden()
  await page.reload()
  await expect(offer(page)).toBeVisible()
})

test('a message shows above the offer of a package', async ({app, page}) => {
  app.server.control.offerVersion(NEWER)
  await app.signIn('sara@orvix.demo')
  await callHandle(page, 'packageUpdates', true)
  // The failure is for the next start, not for this one.
  await expect.poll(() => app.server.control.requests('/dashboard/sales/summary').length).toBe(1)
  app.server.control.failNext('/dashboard/sales/summary')
  app.server.control.hold('/dashboard/sales/summary')
  await page.reload()
  await expect(offer(page)).toBeVisible()
  app.server.control.release('/dashboard/sales/summary')
  const message = page.getByRole('alert')
  // Only what lies on top can be tapped.
  await message.click()
  await expect(message).toBeHidden()
  await expect(offer(page)).toBeVisible()
})

test('a package from an unsafe address is refused, a forbidden installer explained', async ({app, page}) => {
  app.server.control.offerVersion({...NEWER, downloadUrl: 'http://files.example/orvix.apk'})
  await app.signIn('sara@orvix.demo')
  await callHandle(page, 'packageUpdates', true, false)
  await page.reload()
  await button(page, 'Update now').click()
  await expect(page.getByRole('alert')).toHaveText('Download failed')

  app.server.control.offerVersion(NEWER)
  await page.reload()
  await button(page, 'Update now').click()
  await page.getByRole('link', {name: 'Allow installs'}).click()
  await button(page, 'Retry').click()
  await expect(downloading(page)).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(downloading(page)).toBeVisible()
  await expect(offer(page)).toBeHidden()
  expect(await callHandle(page, 'installerStarts')).toBe(1)
})

test('newer code can be put off, and found again in the settings', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/settings')
  await page.getByRole('button', {name: 'About'}).click()
  await expect(page.getByText('Hot updates are not available in development')).toBeVisible()

  await callHandle(page, 'overTheAirUpdates', true)
  await page.reload()
  const sheet = page.getByRole('dialog', {name: 'Update available'})
  await expect(sheet).toBeVisible()
  await button(page, 'Later').click()
  await expect(sheet).toBeHidden()
  await page.getByRole('button', {name: /^About.*NEW/}).click()
  await button(page, 'Update now').click()
  await expect(button(page, 'Updating…')).toBeDisabled()
  await expect(page).toHaveURL(/\/home$/)
  await expect(sheet).toBeHidden()
})
