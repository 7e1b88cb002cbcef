import type {Page} from '@playwright/test'
import ar from '../../src/locales/ar.json'
import {FAULTS, watchForFaults} from '../faults'
import {button, expect, tab, test} from '../fixtures'
import {plantSession} from '../plantSession'

const text = (page: Page, words: string) => page.getByText(words, {exact: true}).filter({visible: true})
const level = (page: Page, n: number) => page.getByRole('listitem').filter({hasText: `Level ${n}`})
const inBar = (page: Page, name: string) => page.getByRole('toolbar').getByRole('button', {name, exact: true})
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', {name, exact: true})

async function approve(page: Page, outcome: string) {
  await inBar(page, 'Approve').click()
  await inSheet(page, 'Approve').click()
  await expect(page.getByText(outcome)).toBeVisible()
  await expect(page.getByText('Approve request')).toBeHidden()
}

test('an approver rejects with a reason, and the requester goes back to the contract', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/approvals')
  const waiting = page.getByRole('tab', {name: /^To approve \d+$/})
  const count = Number((await waiting.innerText()).match(/\d+/)?.[0])
  await page.getByRole('button', {name: /Waiting for you.*Waiting 30h/}).click()
  // The list goes by the server's 48 hours, the page by 24.
  await expect(page.getByText('Sales review · Overdue · Waiting 30h')).toBeVisible()

  await inBar(page, 'Reject').click()
  await inSheet(page, 'Reject').click()
  await expect(page.getByText('Say what needs fixing, or the requester can only guess')).toBeVisible()
  await page.getByRole('textbox', {name: 'Comment (required)'}).fill('The discount is too high.')
  await inSheet(page, 'Reject').click()
  await expect(text(page, 'Rejected')).toBeVisible()
  await expect(page.getByRole('listitem').filter({hasText: 'The discount is too high.'})).toContainText('Sara Whitfield')
  await expect(level(page, 1)).not.toContainText(/Approved|Awaiting/)
  await expect(inBar(page, 'Approve')).toBeHidden()
  await page.goBack()
  await expect(tab(page, `To approve ${count - 1}`)).toBeVisible()

  await app.signIn('layla@orvix.demo', '/approvals')
  await expect(tab(page, 'All')).toBeHidden()
  await tab(page, 'Submitted').click()
  await page.getByRole('textbox').fill('nothing like it')
  await expect(page.getByText('No requests match these filters')).toBeVisible()
  await app.open('/notifications')
  await page.getByRole('button', {name: /^Approval.* has been rejected/}).click()
  await expect(page).toHaveURL(/\/approvals\/ar-2$/)
  await inBar(page, 'Edit & Resubmit').click()
  await expect(page).toHaveURL(/\/contracts\/k8015$/)
})

test('a request passes two levels, at the second with everyone, and the contract can be signed', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/approvals/ar-3')
  await approve(page, 'This level is done')
  await expect(level(page, 1)).toContainText('Approved')
  await expect(level(page, 2)).toContainText('Awaiting approval')
  await approve(page, 'Your vote is recorded')
  await expect(level(page, 2)).toContainText('Awaiting approval')
  await expect(inBar(page, 'Approve')).toBeHidden()

  await app.signIn('priya@orvix.demo', '/approvals/ar-3')
  await approve(page, 'Approved. The change has taken effect')
  await expect(level(page, 2)).toContainText('Approved')

  await app.signIn('layla@orvix.demo', '/approvals/ar-3')
  await button(page, 'Open contract').click()
  await expect(text(page, 'Pending sign')).toBeVisible()
})

test('the slower of two approvers is told so, and sees the new state', async ({app, page, browser}) => {
  const other = await browser.newContext()
  const findFaults = await watchForFaults(other)
  const quicker = await other.newPage()
  await app.signIn('sara@orvix.demo', '/approvals/ar-1')
  await expect(level(page, 1)).toContainText('Awaiting approval')
  await plantSession(quicker, app.server.url, 'layla@orvix.demo')
  await quicker.goto(`${app.server.url}/approvals/ar-1`)
  await approve(quicker, 'Approved. The change has taken effect')

  await approve(page, 'Someone just handled this request')
  await expect(level(page, 1)).toContainText('Approved')
  await expect(inBar(page, 'Approve')).toBeHidden()
  expect(await findFaults(), FAULTS).toEqual([])
  await other.close()
})

test('a request with chain, history and files fits a narrow phone in Arabic and in the dark', async ({app, page}, info) => {
  await page.emulateMedia({colorScheme: 'dark'})
  await page.setViewportSize({width: 320, height: 1400})
  await app.signIn('fatima@orvix.demo', '/approvals/ar-1')
  const {chain, timeline} = ar.approvals.detail
  for (const words of [chain, timeline, 'offer.pdf', ar.approvals.actions.withdraw]) {
    await expect(text(page, words)).toBeInViewport({ratio: 1})
  }
  await page.screenshot({path: info.outputPath('request.png')})
})
