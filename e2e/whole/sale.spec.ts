import type {Page} from '@playwright/test'
import en from '../../src/locales/en.json'
import zh from '../../src/locales/zh.json'
import {FAULTS} from '../faults'
import {button, expect, tab, test} from '../fixtures'
import {plantSession} from '../plantSession'
import {goBack, LESS_MOTION, onScreen, openModule, otherPhone, rows} from './modules'

test.use(LESS_MOTION)
test.slow()

const NAME = 'Hannah Brooks'

const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})
const box = (page: Page, name: string) => page.getByRole('textbox', {name, exact: true})
const barButton = (page: Page, name: string) => page.getByRole('toolbar').getByRole('button', {name})

async function more(page: Page, action: string) {
  await barButton(page, 'More').click()
  await sheet(page, 'More').getByRole('button', {name: action}).click()
}

async function save(page: Page, name: string) {
  await page.getByRole('dialog').getByRole('button', {name, exact: true}).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

async function backToTheBar(page: Page, pages: number) {
  for (let left = pages; left > 0; left--) await goBack(page)
  await expect(tab(page, 'Home')).toBeVisible()
}

test('a WhatsApp message becomes a customer who has paid', async ({app, page, browser}) => {
  await app.signIn('layla@orvix.demo')

  await test.step('the message becomes a lead, which is followed up and converted', async () => {
    await tab(page, 'Inbox').click()
    await rows(page).getByText(NAME).click()
    await button(page, en.waInbox.cardTitle).click()
    await button(page, 'New lead').click()
    await button(page, 'View lead').click()
    await barButton(page, 'Add Follow-up').click()
    await box(page, 'Notes').fill('Wants oak in the whole villa.')
    await save(page, 'Confirm')
    await tab(page, 'Follow-ups 1').click()
    await expect(rows(page)).toContainText(['Wants oak in the whole villa.'])
    await expect(button(page, 'Open WhatsApp')).toBeVisible()
    await more(page, 'Convert')
    await button(page, 'Confirm Convert').click()
    await expect(page).toHaveURL(/\/customers\/c\d+$/)
  })

  await test.step('an opportunity and a quote', async () => {
    await more(page, 'New Opportunity')
    await box(page, 'Name').fill('Oak floors')
    await box(page, 'Scope of work').fill('The whole villa')
    await save(page, 'Save')
    await expect(page.getByRole('heading', {name: 'Oak floors'})).toBeVisible()
    await backToTheBar(page, 4)
    await tab(page, 'Customers').click()
    await page.getByRole('textbox').fill(NAME)
    await expect(rows(page)).toHaveCount(1)
    await expect(rows(page)).not.toContainText('Won')

    await tab(page, 'More').click()
    await openModule(page, {name: 'Quotes', onBar: false})
    await button(page, 'New quote').click()
    await button(page, 'Customer: Select a customer').click()
    await box(page, 'Search name / phone').fill(NAME)
    await sheet(page, 'Select Customer').getByRole('button', {name: NAME}).click()
    await button(page, 'Add product').click()
    await button(page, 'From catalog').click()
    await page.getByRole('button', {name: /^Oak flooring.*240$/}).click()
    await box(page, 'Qty').fill('250')
    await save(page, 'Save')
    await expect(page).toHaveURL(/\/quotes\/\w+$/)
  })

  await test.step('a contract, which the manager approves on his own phone', async () => {
    await button(page, 'To contract').click()
    await button(page, 'Submit for approval').click()
    await save(page, 'Submit')

    const manager = await otherPhone(browser)
    await plantSession(manager.page, app.server.url, 'wei@orvix.demo')
    await manager.page.goto(`${app.server.url}/approvals`)
    await manager.page.getByRole('textbox').fill(NAME)
    await expect(rows(manager.page)).toHaveCount(1)
    await rows(manager.page).getByText(NAME).click()
    await button(manager.page, zh.approvals.actions.approve).click()
    await save(manager.page, zh.approvals.actions.approve)
    expect(await manager.putAway(), FAULTS).toEqual([])
  })

  await test.step('an order and a payment', async () => {
    await backToTheBar(page, 3)
    await openModule(page, {name: 'Contracts', onBar: false})
    await rows(page).filter({hasText: 'Pending sign'}).getByText(NAME).click()
    await button(page, 'Generate Order').click()
    await save(page, 'Generate Order')
    await expect(page).toHaveURL(/\/orders\/\w+$/)
    await button(page, 'Payment').click()
    await box(page, 'Amount').fill('6000')
    await box(page, 'Payment method').fill('Cheque')
    await save(page, 'Record payment')
    await backToTheBar(page, 2)
  })

  await test.step("the customers' list, which stood open all the while, shows the new stage", async () => {
    await tab(page, 'Customers').click()
    await expect(rows(page)).toContainText('Won')
  })

  await test.step("the search finds them, and the customer's page counts and lists each", async () => {
    await tab(page, 'Home').click()
    await button(page, 'Search').click()
    await page.getByRole('textbox').fill(NAME)
    await expect(page.getByRole('heading')).toHaveText(['Customers', 'Leads', 'Opportunities', 'Orders'])
    const hits = page.getByRole('button', {name: NAME})
    await expect(hits).toHaveText([/KH-/, new RegExp(NAME), /Oak floors/, /DD-/])
    await hits.first().click()

    for (const [kind, shown] of [
      ['Opportunities', 'Oak floors'],
      ['Quotes', /BJ-.+Draft · 60,?000/],
      ['Orders', /DD-.+Pending · 60,?000/],
      ['Contracts', /HT-.+Pending sign · 60,?000/],
      ['Payments', /DD-.+6,?000 · Cheque/],
    ] as const) {
      await tab(page, `${kind} 1`).click()
      await expect.poll(() => onScreen(page), kind).toMatch(shown)
    }
  })
})
