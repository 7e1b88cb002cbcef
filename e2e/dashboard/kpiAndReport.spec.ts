import type {Page} from '@playwright/test'
import vi from '../../src/locales/vi.json'
import {button, expect, test} from '../fixtures'

const WRITTEN = {year: 'numeric', month: '2-digit', day: '2-digit', timeZone: 'Asia/Dubai'} as const
const dayBack = (days: number) => new Intl.DateTimeFormat('en-US', WRITTEN).format(Date.now() - days * 86_400_000)

async function chooseDay(page: Page, from: number, to: number) {
  await button(page, dayBack(from)).click()
  await page.getByRole('radio', {name: dayBack(to)}).click()
}

test.use({timezoneId: 'Asia/Tokyo'})

test('the KPI rates have three colours, and a target that is passed fills its bar', async ({app, page}) => {
  const row = (metric: string, actualValue: number, targetValue: number) => ({metric, actualValue, targetValue, achievementRate: (100 * actualValue) / targetValue})
  const data = {traffic: [row('valid_leads', 216, 300)], cs: [row('conversions', 18, 40)], sales: [row('closed_amount', 180_000, 150_000)], supply_chain: []}
  app.server.control.failNext('/kpi-targets/achievement', {status: 400})
  app.server.control.failNext('/kpi-targets/achievement', {status: 200, body: {code: 0, data}})
  await app.signIn('layla@orvix.demo', '/kpi')
  await button(page, 'Retry').click()
  for (const [rate, color] of [['45%', 'rgb(239, 68, 68)'], ['72%', 'rgb(198, 161, 91)'], ['120%', 'rgb(16, 185, 129)']] as const) {
    await expect(page.getByText(rate, {exact: true})).toHaveCSS('color', color)
  }
  await expect(page.getByText('Actual 180,000 / Target 150,000')).toBeVisible()
  await expect(page.getByTestId('share').nth(2)).toHaveAttribute('style', /width: 100%/)
  await expect(page.getByText('Supply Chain')).toBeHidden()
})

test('the report opens on its latest day, also east of the workspace, and leads to other days and a customer', async ({app, page}) => {
  await app.signIn('sara@orvix.demo', '/sales-report')
  await expect(page.getByText(`Stats period: ${dayBack(1)} (full day)`)).toBeVisible()
  await button(page, dayBack(0)).click()
  await expect(page.getByRole('radio')).toHaveCount(60)
  await expect(page.getByRole('radio', {name: `${dayBack(0)} · Latest`})).toBeChecked()
  await page.getByRole('radio', {name: dayBack(2)}).click()
  await expect(page.getByText('No report for this date')).toBeVisible()

  app.server.control.failNext('/sales-report/daily', {status: 400})
  await chooseDay(page, 2, 3)
  await button(page, 'Retry').click()
  await expect(page.getByText('No AI insight this time')).toBeVisible()
  expect(app.server.control.requests('/sales-report/dates')).toHaveLength(1)

  await chooseDay(page, 3, 40)
  await expect(page.getByRole('dialog')).toBeHidden()
  await button(page, dayBack(40)).click()
  await expect(page.getByRole('radio', {checked: true})).toBeInViewport()
  await page.getByRole('radio', {name: dayBack(41)}).click()

  const customer = page.getByRole('link').first()
  const name = await customer.innerText()
  await customer.click()
  await expect(page).toHaveURL(/\/customers\/.+/)
  await expect(page.getByText(name).filter({visible: true}).first()).toBeVisible()
})

test('in a workspace without the report its address shows the lock', async ({app, page}) => {
  await app.signIn('hoa@orvix.demo', '/sales-report')
  await expect(page.getByText(vi.salesReport.notEnabled)).toBeVisible()
  await expect(button(page, vi.salesReport.selectHistory)).toBeDisabled()
})
