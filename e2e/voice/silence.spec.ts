import {button, expect, test} from '../fixtures'
import {microphone} from './microphone'

test.use(microphone('silence'))

test('a silent microphone is pointed out, and its recording goes up only when asked to', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/voice-recorder')
  await expect(page.getByText(/^No sound detected/)).toBeVisible({timeout: 20_000})
  await expect(page.getByRole('timer')).not.toHaveText(/^00:0[0-3]$/)
  await button(page, 'Stop recording').click()
  await expect(page.getByText('This recording is almost silent')).toBeVisible()
  expect(app.server.control.recordings()).toEqual([])

  await button(page, 'Upload anyway').click()
  await expect(page.getByText('AI is analyzing')).toBeVisible()
  expect(app.server.control.recordings()).toMatchObject([{kind: 'ad_hoc', audio: {type: 'audio/webm'}}])
})
