import type {Page} from '@playwright/test'
import {button, expect, test} from '../fixtures'
import {microphone} from './microphone'

test.use(microphone('voice'))

const UPLOAD = 'POST /voice/recordings'
const FIRST_SENTENCE = 'Thank you for having me today.'
const turns = (page: Page) => page.getByText(/^Speaker \d · \d\d:\d\d$/)

test('a visit is recorded with subtitles, a highlight and notes, and goes on to its confirmation', async ({app, page}) => {
  const {control} = app.server
  await app.signIn('layla@orvix.demo', '/customers/c10001')
  await page.getByRole('toolbar').getByText('More').click()
  await button(page, 'Voice follow-up').click()
  await expect(turns(page)).toContainText(['Speaker 1 · 00:00', 'Speaker 2 · 00:01'])
  await button(page, 'Mark highlight').click()
  await expect(button(page, 'Mark highlight')).toHaveAccessibleName('Mark highlight, 1')
  await button(page, 'Add notes').click()
  await page.getByRole('textbox', {name: 'Notes'}).fill(' Wants two units ')

  await button(page, 'Back').last().click()
  await page.getByRole('button', {name: /^Recording \d/}).click()
  await expect(page.getByText(FIRST_SENTENCE).first()).toBeAttached()
  const answer = control.holdNext(UPLOAD)
  await button(page, 'Stop recording').click()
  await expect(page.getByText(/^Uploading…/)).toBeVisible()
  answer()
  await expect(page.getByText('AI is analyzing')).toBeVisible()
  await expect(page).toHaveURL(`${app.server.url}/voice-confirm/${control.recordings()[0]?.recordingId}`, {timeout: 20_000})
  await expect(page.getByRole('textbox', {name: /^Notes/})).toHaveValue(/• Wants two units/)

  const [socket, ...others] = control.socketConnections()
  expect([socket?.language, others, control.openSockets()]).toEqual(['en', [], 0])
  expect(control.recordings()).toMatchObject([
    {kind: 'visit', customerId: 'c10001', clientNotes: 'Wants two units', chainId: socket?.chainId, audio: {type: 'audio/webm'}},
  ])
})

test('a recording that could not be sent outlives a reload and an empty answer, and arrives once', async ({app, page}) => {
  const {control} = app.server
  await app.signIn('layla@orvix.demo', '/voice-recorder')
  await expect(turns(page).nth(1)).toBeVisible({timeout: 30_000})
  control.failNext(UPLOAD, {status: 503})
  await button(page, 'Stop recording').click()
  await expect(button(page, 'Retry upload')).toBeVisible()

  await app.open('/recordings')
  await expect(page.getByText('1 not uploaded').first()).toBeVisible()
  control.failNext(UPLOAD, {status: 200, body: {code: 0, message: 'ok', data: {}}})
  await button(page, 'Upload').first().click()
  await expect(page.getByText('Upload failed. Try later')).toBeVisible()
  await expect(page.getByText('1 not uploaded')).toBeVisible()

  await button(page, 'Upload').first().click()
  await expect(page.getByText('1 not uploaded')).toHaveCount(0)
  expect(control.recordings()).toMatchObject([{kind: 'ad_hoc', email: 'layla@orvix.demo'}])
  expect(control.recordings()[0]?.audio.size).toBeGreaterThan(3000)
})

test('a recording that the server refuses for good is discarded only when asked to, and the pill lets go of it', async ({app, page}) => {
  const {control} = app.server
  const refuse = (status = 422) => control.failNext(UPLOAD, {status, body: {code: status, message: 'This customer was deleted.'}})
  await app.signIn('layla@orvix.demo', '/voice-recorder')
  await expect(turns(page).first()).toBeVisible({timeout: 30_000})
  refuse()
  await button(page, 'Stop recording').click()
  await expect(button(page, 'Retry upload')).toBeVisible()
  await button(page, 'Back').last().click()
  await button(page, 'Record').click()

  const question = page.getByRole('dialog', {name: 'Discard this recording?'})
  for (const answer of ['Cancel', 'Discard']) {
    await expect(page.getByText('1 not uploaded').last()).toBeVisible()
    refuse()
    await button(page, 'Upload').first().click()
    await expect(question).toContainText("This customer was deleted.")
    await question.getByRole('button', {name: answer}).click()
  }
  await expect(page.getByText('1 not uploaded')).toHaveCount(0)
  await expect(button(page, 'Upload failed · tap to retry')).toBeHidden()
  expect(control.recordings()).toEqual([])
})

test('subtitles return after a dropped socket, and after six closes the recording goes on without them', async ({app, page}) => {
  const {control} = app.server
  await page.clock.install()
  await app.signIn('layla@orvix.demo', '/voice-recorder')
  await expect(turns(page).first()).toBeVisible()
  control.dropSockets()
  await expect.poll(() => control.socketConnections().length).toBe(2)
  await expect(turns(page).nth(await turns(page).count())).toBeAttached()

  control.refuseSockets(5)
  control.dropSockets()
  await expect(async () => {
    await page.clock.fastForward(16_000)
    expect(await page.getByText('subtitles unavailable').isVisible()).toBe(true)
  }).toPass({intervals: [200], timeout: 20_000})
  expect(control.socketConnections().map(({accepted}) => accepted)).toEqual([true, true, false, false, false, false, false])

  await button(page, 'Stop recording').click()
  await expect(page.getByText('AI is analyzing')).toBeVisible()
  expect(control.recordings()).toHaveLength(1)
})

test('the subtitles are in the language of the app', async ({app, page}) => {
  await app.signIn('fatima@orvix.demo', '/voice-recorder')
  await expect(page.getByText('شكرًا على استقبالي اليوم.')).toBeVisible()
})

test('in the background the stream rests, and the return keeps what was said', async ({app, page}) => {
  const {control} = app.server
  const appBecomes = (value: DocumentVisibilityState) =>
    page.evaluate(value => {
      Object.defineProperty(document, 'visibilityState', {value, configurable: true})
      document.dispatchEvent(new Event('visibilitychange'))
    }, value)
  await app.signIn('layla@orvix.demo', '/voice-recorder')
  await expect(turns(page).first()).toBeVisible()
  await appBecomes('hidden')
  await expect.poll(control.openSockets).toBe(0)
  const said = await turns(page).count()

  await appBecomes('visible')
  await expect(turns(page).nth(said)).toBeAttached()
  await expect(turns(page).first()).toHaveText('Speaker 1 · 00:00')
  const [first, second] = control.socketConnections()
  expect(second).toEqual(first)
})
