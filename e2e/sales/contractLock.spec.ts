import type {Page} from '@playwright/test'
import {FAULTS, watchForFaults} from '../faults'
import {expect, tab, test} from '../fixtures'
import {plantSession} from '../plantSession'

const LAYLA = 'layla@orvix.demo'

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({visible: true})
const visible = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true}).filter({visible: true})
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', {name, exact: true})
const amountBox = (page: Page) => page.getByRole('textbox', {name: 'Contract amount'})

test('a contract is free again after its request was withdrawn on its own page', async ({app, page}) => {
  await app.signIn(LAYLA, '/contracts/k8015')
  await visible(page, /^Request #2/).click()
  await expect(page).toHaveURL(/\/approvals\//)
  await visible(page, 'Withdraw').click()
  await inSheet(page, 'Withdraw').click()
  await expect(shown(page, 'Withdrawn').first()).toBeVisible()
  await visible(page, 'Back').click()

  await expect(visible(page, /^Request #2.*Withdrawn/)).toBeVisible()
  await expect(visible(page, 'Submit for approval')).toBeVisible()
  await visible(page, 'Edit').click()
  await expect(amountBox(page)).toBeVisible()
})

test('what a colleague has decided shows after a refusal, and the resubmitted contract on each of its pages', async ({app, page, browser}) => {
  await app.signIn(LAYLA, '/contracts/k8015')
  await expect(visible(page, 'Withdraw')).toBeVisible()

  const context = await browser.newContext()
  const findFaults = await watchForFaults(context)
  const approver = await context.newPage()
  await plantSession(approver, app.server.url, 'sara@orvix.demo')
  await approver.goto(`${app.server.url}/approvals`)
  const waiting = approver.getByRole('button', {name: /Waiting for you.*Waiting 30h|Overdue.*Waiting 30h/})
  await waiting.click()
  await approver.getByRole('toolbar').getByRole('button', {name: 'Reject'}).click()
  await approver.getByRole('textbox', {name: 'Comment (required)'}).fill('Too much')
  await inSheet(approver, 'Reject').click()
  await expect(shown(approver, 'Rejected').first()).toBeVisible()
  await visible(approver, 'Back').click()
  await expect(shown(approver, 'Approvals').first()).toBeVisible()
  await expect(waiting).toHaveCount(0)
  expect(await findFaults(), FAULTS).toEqual([])
  await context.close()

  await visible(page, 'Withdraw').click()
  await inSheet(page, 'Withdraw').click()
  await expect(visible(page, /^Request #2.*Rejected/)).toBeVisible()
  await expect(visible(page, 'Withdraw')).toHaveCount(0)

  await visible(page, /^Request #2/).click()
  await page.getByRole('toolbar').getByRole('button', {name: 'Edit & Resubmit'}).click()
  await visible(page, 'Edit').click()
  await amountBox(page).fill('345678')
  await inSheet(page, 'Save').click()
  await expect(shown(page, '345,678')).toBeVisible()
  await visible(page, 'Submit for approval').click()
  await inSheet(page, 'Submit').click()
  await expect(shown(page, /^Waiting for Sales review/)).toBeVisible()

  for (const step of [/\/approvals\//, /\/contracts\/k8015$/]) {
    await visible(page, 'Back').click()
    await expect(page).toHaveURL(step)
  }
  await expect(shown(page, '345,678')).toBeVisible()
  await expect(shown(page, /^Waiting for Sales review/)).toBeVisible()
  await expect(visible(page, 'Submit for approval')).toHaveCount(0)
})

test("a decision shows on the contract's card, too", async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/more')
  await visible(page, /^Contracts/).click()
  await expect(shown(page, 'In approval')).toHaveCount(1)
  await tab(page, 'More').click()
  await visible(page, /^Approvals/).click()
  await visible(page, /Waiting for you.*Waiting 1h/).click()
  await page.getByRole('toolbar').getByRole('button', {name: 'Reject'}).click()
  await page.getByRole('textbox', {name: 'Comment (required)'}).fill('Too much')
  await inSheet(page, 'Reject').click()
  await expect(shown(page, 'Rejected').first()).toBeVisible()

  await tab(page, 'More').click()
  await visible(page, /^Contracts/).click()
  await expect(shown(page, 'Contracts 407')).toBeVisible()
  await expect(shown(page, 'In approval')).toHaveCount(0)
})
