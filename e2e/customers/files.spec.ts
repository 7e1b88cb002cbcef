import {readFile} from 'node:fs/promises'
import type {Page} from '@playwright/test'
import {FULL_CUSTOMER_ID} from '../../sample-server/customers/customerRecords'
import {button, expect, test} from '../fixtures'

const PLAN = {name: 'مخطط (final).pdf', mimeType: 'application/pdf', buffer: Buffer.from([0x25, 0, 0xff, 0xfe, 10])}

const form = (page: Page) => page.getByRole('dialog', {name: /^Edit/})

async function edit(page: Page) {
  await page.getByRole('toolbar').getByText('More').click()
  await page.getByRole('dialog', {name: 'More'}).getByRole('button', {name: 'Edit', exact: true}).click()
}

async function pick(page: Page, from: string, file = PLAN) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, from).click()])
  await chooser.setFiles(file)
}

test.beforeEach(({app}) => app.signIn('layla@orvix.demo', `/customers/${FULL_CUSTOMER_ID}`))

test('a file is uploaded in the form, stands on the page, and comes back as it was', async ({app, page}) => {
  await edit(page)
  const finish = app.server.control.holdNext('/upload/single')
  await pick(page, 'Pick document')
  await expect(page.getByText('Uploading…')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  finish()
  await expect(form(page).getByRole('button', {name: PLAN.name, exact: true})).toBeVisible()
  await button(page, 'Save').click()
  await expect(form(page)).toBeHidden()

  app.server.control.failNext('/upload/download')
  await button(page, 'room-sizes.csv').click()
  await expect(page.getByText('Download failed')).toBeVisible()

  app.server.control.expireAccessTokens()
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, PLAN.name).click()])
  expect(download.suggestedFilename()).toBe(PLAN.name)
  expect(await readFile(await download.path())).toEqual(PLAN.buffer)
})

test('an upload that is left behind with its form is not in the next one', async ({app, page}) => {
  await edit(page)
  const finish = app.server.control.holdNext('/upload/single')
  await pick(page, 'Pick image / video', {...PLAN, name: 'kitchen.png', mimeType: 'image/png'})
  await expect.poll(() => app.server.control.requests('/upload/single')).toHaveLength(1)
  await button(page, 'Cancel').click()
  await edit(page)
  await expect(button(page, 'Save')).toBeEnabled()
  finish()
  await pick(page, 'Pick document')
  await expect(form(page).getByRole('button', {name: PLAN.name, exact: true})).toBeVisible()
  await expect(page.getByText('kitchen.png')).toBeHidden()
})
