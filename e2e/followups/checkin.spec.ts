import type {Page} from '@playwright/test'
import {SAMPLE_PICTURE} from '../../sample-server/entity/samplePicture'
import {button, expect, test} from '../fixtures'

const LAYLA = 'layla@orvix.demo'
const WITHOUT_ADDRESS = '/customers/c10026'
const MARINA_WALK = {latitude: 25.0772, longitude: 55.1394}
const CHECK_IN = 'On-site check-in'

const sheet = (page: Page, name: string) => page.getByRole('dialog', {name, exact: true})

async function openCamera(page: Page, name: string) {
  const camera = page.waitForEvent('filechooser')
  await button(page, name).click()
  return camera
}

const photograph = async (page: Page, name: string) =>
  (await openCamera(page, name)).setFiles({name: 'door.png', mimeType: 'image/png', buffer: Buffer.from(SAMPLE_PICTURE)})

async function allowPosition(page: Page) {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(MARINA_WALK)
}

async function writeVisit(page: Page) {
  await button(page, 'Add Follow-up').click()
  await page.getByRole('textbox', {name: 'Notes'}).fill('Measured the kitchen')
  await page.getByRole('button', {name: /^Method:/}).click()
  await page.getByRole('radio', {name: 'Visit', exact: true}).click()
}

test('a visit waits for photo and position, outlasts a failed upload and gives the customer an address', async ({app, page}) => {
  await page.context().grantPermissions([])
  await app.signIn(LAYLA, WITHOUT_ADDRESS)
  await writeVisit(page)
  await button(page, 'Confirm').click()
  await expect(page.getByText('Please take an on-site photo and get your location before submitting')).toBeVisible()
  await expect(button(page, 'Take Photo')).toBeInViewport({ratio: 1})
  await photograph(page, 'Take Photo')
  await expect(page.getByText(/^Location failed/)).toBeVisible()
  await button(page, 'Confirm').click()
  expect(app.server.control.requests('/upload/single')).toEqual([])
  await allowPosition(page)
  await button(page, 'Retry Location').click()

  app.server.control.failNext('/upload/single', {status: 504})
  await button(page, 'Confirm').click()
  await expect(sheet(page, 'Log Follow-up').getByRole('alert')).toContainText('Server error')
  await expect(sheet(page, 'Log Follow-up')).toContainText('25.07720, 55.13940')
  await button(page, 'Confirm').click()
  await button(page, 'Set as Address').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByText(/1 Marina Walk/).first()).toBeVisible()
})

test('a check-in needs photo and position, and then proves a visit without a second upload', async ({app, page}) => {
  const {requests} = app.server.control
  await page.context().grantPermissions([])
  await app.signIn(LAYLA, '/customers/c10030')
  await (await openCamera(page, CHECK_IN)).element().dispatchEvent('cancel')
  await expect(sheet(page, CHECK_IN)).toBeHidden()
  expect([...requests('/upload/single'), ...requests('POST /checkins')]).toEqual([])

  await photograph(page, CHECK_IN)
  await expect(page.getByText(/^Location failed/)).toBeVisible()
  await expect(button(page, 'Confirm check-in')).toBeDisabled()
  await allowPosition(page)
  await button(page, 'Retry Location').click()
  await expect(sheet(page, CHECK_IN)).toContainText('1 Marina Walk')
  await button(page, 'Confirm check-in').click()
  await expect(page.getByText('Check-in successful')).toBeVisible()
  await expect(sheet(page, CHECK_IN)).toBeHidden()

  await writeVisit(page)
  await sheet(page, 'Log Follow-up').getByRole('button', {name: /\d\d:\d\d/}).click()
  await button(page, 'Confirm').click()
  await expect(page.getByText('Follow-up logged')).toBeVisible()
  expect(JSON.parse(requests('POST /followups')[0]!.body)).toHaveProperty('checkinId', expect.any(String))
  expect(requests('/upload/single')).toHaveLength(1)
})

test('who skips the address after a check-in finds it offered on the page', async ({app, page}) => {
  await allowPosition(page)
  await app.signIn(LAYLA, WITHOUT_ADDRESS)
  await photograph(page, CHECK_IN)
  await button(page, 'Confirm check-in').click()
  const offer = sheet(page, 'Set as customer address')
  await expect(offer).toContainText('1 Marina Walk')
  await offer.getByRole('button', {name: 'close'}).click()
  await expect(offer).toBeHidden()

  await button(page, 'Set as Address').click()
  await button(page, 'Confirm').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(button(page, 'Set as Address')).toBeHidden()
  await expect(page.getByText(/1 Marina Walk/).first()).toBeVisible()
})

test('one 503 switches the summary off: no card, no toast, no call for the next customer', async ({app, page}) => {
  const CALL = '/ai/customers/summarize'
  await app.signIn(LAYLA, '/(tabs)')
  async function open(customerNo: string) {
    await page.getByPlaceholder(/^Search/).fill(customerNo)
    await expect.poll(() => app.server.control.requests('/customers').some(({query}) => Object.values(query).includes(customerNo))).toBe(true)
    await expect(page.getByRole('listitem')).toHaveCount(1)
    await page.getByRole('listitem').click({position: {x: 100, y: 20}})
    await expect(button(page, CHECK_IN)).toBeVisible()
  }
  app.server.control.failNext(CALL, {status: 503})
  const answered = page.waitForResponse(/summarize/)
  await open('KH-00159')
  await answered
  await expect(page.getByText('AI Follow-up Summary')).toBeHidden()
  await expect(page.getByRole('alert')).toHaveCount(0)

  await page.goBack()
  await open('KH-00001')
  await expect(page.getByText('KH-00001').last()).toBeAttached()
  await expect(page.getByText('AI Follow-up Summary')).toBeHidden()
  expect(app.server.control.requests(CALL)).toHaveLength(1)
})
