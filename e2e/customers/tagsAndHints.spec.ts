import type {Page} from '@playwright/test'
import {chooseOnCard} from '../dragging'
import {button, expect, tab, test} from '../fixtures'

const LAYLA = 'layla@orvix.demo'

const cards = (page: Page) => page.getByRole('listitem')
const search = (page: Page, text: string) => page.getByPlaceholder('Search number / name / phone').fill(text)
const hint = (page: Page) => page.getByRole('button', {name: /not assigned to you/})

test('a card follows its tags, and the next customer never gets those of the former', async ({app, page}) => {
  const sheet = page.getByRole('dialog', {name: 'Select Tags'})
  const tag = (name: string) => sheet.getByRole('checkbox', {name})
  const [rashid, wu] = [cards(page).nth(0), cards(page).nth(1)]
  await app.signIn(LAYLA, '/(tabs)')
  await chooseOnCard(page, rashid, 'Add Tag')
  await expect(sheet).toContainText('Rashid Al Mansoori')
  await tag('Referral').uncheck()
  await tag('Ready to buy').check()
  await button(page, 'Save').click()
  await expect(rashid).toContainText('Ready to buy')
  await expect(rashid).not.toContainText('Referral')
  await expect(sheet).toBeHidden()

  app.server.control.failNext('/tags/entity/*', {status: 403})
  await chooseOnCard(page, wu, 'Add Tag')
  await expect(sheet).toContainText('Load failed')
  await expect(sheet.getByRole('checkbox')).toHaveCount(0)
  await expect(button(page, 'Save')).toBeDisabled()
  await button(page, 'Retry').click()
  await expect(tag('Ready to buy')).not.toBeChecked()
})

test('a search tells who has a customer, and one from the pool is claimed there', async ({app, page}) => {
  const sheet = page.getByRole('dialog', {name: 'Possible duplicates'})
  await app.signIn(LAYLA, '/(tabs)')
  await search(page, '050 555 0491')
  await hint(page).click()
  await expect(sheet.getByText('Owner: Khalid Al Suwaidi (Projects)')).toBeVisible()
  await expect(button(page, 'Claim')).toBeHidden()
  await sheet.getByRole('button', {name: 'Close'}).click()

  await search(page, '55 555 0553')
  await expect.poll(() => app.server.control.requests('/customers/lookup-collision')).toHaveLength(2)
  await hint(page).click()
  app.server.control.failNext('/customers/public-sea/claim/*')
  await button(page, 'Claim').click()
  await expect(page.getByText('Failed to claim, please retry')).toBeVisible()
  await button(page, 'Claim').click()
  await expect(cards(page)).toHaveText([/Sofia Menon/])
  await expect(hint(page)).toBeHidden()
  await expect(sheet).toBeHidden()

  await search(page, 'KH-004')
  await expect(hint(page)).toContainText('79 more')
  await expect(sheet).toBeHidden()
  await hint(page).click()
  await expect(sheet.getByText('74 more not shown')).toBeVisible()
  await sheet.getByRole('button', {name: 'Close'}).click()
  await tab(page, 'Public sea').click()
  await expect(hint(page)).toBeHidden()
})

test('a link brings a quick filter, which its banner clears', async ({app, page}) => {
  const banner = page.getByText('Viewing: Overdue customers')
  const total = page.getByText(/^\d+ total$/)
  await app.signIn(LAYLA, '/(tabs)?quickFilter=overdue&qfNonce=1')
  await expect(banner).toBeVisible()
  await expect(total).toHaveText('4 total')
  await expect(page).not.toHaveURL(/quickFilter|qfNonce/)
  await button(page, 'Clear').click()
  await expect(total).toHaveText('420 total')

  await tab(page, 'Home').click()
  await tab(page, 'Customers').click()
  await expect(total).toHaveText('420 total')
  await expect(banner).toBeHidden()
})
