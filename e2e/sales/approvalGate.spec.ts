import type {Page} from '@playwright/test'
import {messageText} from '../../sample-server/messages'
import vi from '../../src/locales/vi.json'
import {button, expect, test} from '../fixtures'

const LAYLA = 'layla@orvix.demo'
const REFUSAL = messageText('notAllowed', 'vi')

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({visible: true})
const sheet = (page: Page) => page.getByRole('dialog', {name: 'Submit for approval'})

async function paidAmount(page: Page) {
  const row = await shown(page, /^Paid amount$/).locator('../..').innerText()
  return Number(row.replace(/[^\d.]/g, ''))
}

test('a large draft is submitted, locked, withdrawn and edited again', async ({app, page}) => {
  await app.signIn(LAYLA, '/contracts/k8001')
  await expect(button(page, 'Submit for approval')).toBeVisible()
  await expect(button(page, 'Status')).toBeHidden()
  await button(page, 'Submit for approval').click()
  await expect(sheet(page)).toContainText('陈伟, Sara Whitfield')
  await page.getByRole('textbox', {name: /^Note for approvers/}).fill('They sign on Monday')
  await button(page, 'Submit').click()
  await expect(shown(page, /^Waiting for Sales review/)).toBeVisible()
  await expect(sheet(page)).toBeHidden()
  await expect(shown(page, 'They sign on Monday')).toBeVisible()
  await expect(button(page, 'Submit for approval')).toBeHidden()

  await button(page, 'Edit').click()
  await expect(shown(page, /^While in approval this contract/)).toHaveCount(2)
  await expect(page.getByRole('dialog')).toBeHidden()

  await button(page, 'Withdraw').click()
  await page.getByRole('dialog').getByRole('button', {name: 'Withdraw'}).click()
  await expect(page.getByRole('button', {name: /^Request #1.*Withdrawn/})).toBeVisible()
  await expect(button(page, 'Submit for approval')).toBeVisible()
  await button(page, 'Edit').click()
  await expect(page.getByRole('textbox', {name: 'Contract amount'})).toBeVisible()
})

test('a large payment counts once it is approved', async ({app, page}) => {
  await app.signIn(LAYLA, '/orders/r5001')
  const before = await paidAmount(page)
  await button(page, 'Payment').click()
  await page.getByRole('textbox', {name: 'Amount'}).fill('23456')
  await button(page, 'Record payment').click()
  await expect(shown(page, /^Not counted/)).toBeVisible()
  expect(await paidAmount(page)).toBe(before)
  await button(page, 'Submit for approval').click()
  await expect(sheet(page)).toContainText('Large payments')
  await button(page, 'Submit').click()
  await expect(shown(page, /^In approval$/)).toBeVisible()
  await expect(button(page, 'Submit for approval')).toBeHidden()

  await app.signIn('sara@orvix.demo', '/approvals')
  await shown(page, /23,456/).click()
  await button(page, 'Approve').click()
  await page.getByRole('dialog').getByRole('button', {name: 'Approve', exact: true}).click()
  await expect(shown(page, 'Approved. The change has taken effect')).toBeVisible()
  await button(page, 'Open order').click()
  await expect(page).toHaveURL(/\/orders\/r5001$/)
  expect(await paidAmount(page)).toBe(before + 23_456)
})

test('under a rule without an approver nothing can be submitted', async ({app, page}) => {
  await app.signIn(LAYLA, '/contracts/k8022')
  await button(page, 'Submit for approval').click()
  await expect(sheet(page)).toContainText('This rule has no approver yet')
  await expect(button(page, 'Submit')).toBeDisabled()
})

test('in a workspace without approvals a large draft goes on as ever', async ({app, page}) => {
  await app.signIn('hoa@orvix.demo', '/contracts/k8408')
  await button(page, vi.contracts.actions.changeStatus).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  expect(app.server.control.requests('/approvals/requests/by-entity')).toHaveLength(1)
  await expect(shown(page, REFUSAL)).toHaveCount(0)
  await page.getByRole('dialog').getByRole('button', {name: vi.contracts.status.pending_sign}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(shown(page, vi.contracts.status.pending_sign)).toBeVisible()
  expect(app.server.control.requests('/approvals/preview')).toEqual([])

  await app.open('/approvals')
  await expect(shown(page, REFUSAL)).toBeVisible()
  await expect(shown(page, vi.approvals.forbidden.title)).toBeVisible()
})
