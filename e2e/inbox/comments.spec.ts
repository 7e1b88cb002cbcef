import type {Page} from '@playwright/test'
import {swipeCard} from '../dragging'
import {button, enter, expect, tab, test, type App} from '../fixtures'

const LAYLA = 'layla@orvix.demo'
const SARA = 'sara@orvix.demo'
const PLAIN = '/inbox/comment/thread-plain'
const REPLY = 'POST /social-comments/threads/thread-plain/reply'

const row = (page: Page, text: string | RegExp) => page.getByRole('listitem').filter({hasText: text})
const draft = (page: Page) => page.getByRole('textbox', {name: 'Write a reply…'})
const sheet = (page: Page) => page.getByRole('dialog')
const inSheet = (page: Page, name: string) => sheet(page).getByRole('button', {name, exact: true}).last().click()
const confirm = (page: Page) => inSheet(page, 'Publish publicly')
const replies = ({server}: App) => server.control.commentsOf('thread-plain').filter(({direction}) => direction === 'outbound')

async function write(page: Page, text: string) {
  await draft(page).fill(text)
  await button(page, 'Publish publicly').click()
}

async function choose(page: Page, action: string) {
  await expect(sheet(page)).toHaveCount(0)
  await button(page, 'More').click()
  await inSheet(page, action)
}

test('the comments have their count and their platforms, and only a manager hands them on', async ({app, page}) => {
  await app.signIn(SARA, '/whatsapp')
  await button(page, 'Telegram').click()
  await tab(page, 'Comments 1').click()
  await expect(button(page, 'TikTok')).toBeVisible()
  await expect(page.getByRole('button', {name: /^(WhatsApp|Telegram)$/})).toHaveCount(0)
  await tab(page, 'Unassigned').click()
  const name = page.getByText('noor.designs', {exact: true})
  await swipeCard(page, name)
  await button(page, 'Claim').click()
  await expect(row(page, 'noor.designs')).toContainText('Owner: Me')
  await swipeCard(page, name)
  await button(page, 'Release').click()
  await inSheet(page, 'Release')
  await expect(row(page, 'noor.designs')).toContainText('Unassigned')

  app.server.control.assignThread('thread-unassigned', 'u-layla')
  await expect(sheet(page)).toHaveCount(0)
  await swipeCard(page, name)
  await button(page, 'Claim').click()
  await expect(name).toHaveCount(0)

  await app.signIn(LAYLA, '/whatsapp')
  await tab(page, 'Comments 3').click()
  await expect(row(page, 'TikTok user')).toContainText('Untitled post')
  await swipeCard(page, page.getByText('Grace Miller', {exact: true}))
  await expect(button(page, 'Transfer')).toHaveCount(0)
})

test('a workspace without comments has no row of modes', async ({app, page}) => {
  app.server.control.removeCommentThreads()
  await app.signIn(LAYLA, '/whatsapp')
  await expect(row(page, 'Hannah Brooks')).toBeVisible()
  await expect.poll(() => app.server.control.requests('/social-comments/threads/unread-count')).not.toEqual([])
  await expect(tab(page, 'Messages')).toHaveCount(0)
})

test('a long thread opens on its newest comments, is read to its first, and answered there', async ({app, page}) => {
  test.slow()
  const {control} = app.server
  const comments = '/social-comments/threads/thread-long/comments'
  const scrollUp = (points: number) =>
    page.getByRole('listitem').first().evaluate((item, by) => void (item.parentElement!.parentElement!.scrollTop += by), points)
  const placeOf = async (text: RegExp) => (await row(page, text).boundingBox())?.y ?? NaN
  await app.signIn(LAYLA, '/inbox/comment/thread-long')
  await expect(row(page, /like model 180/)).toBeInViewport()
  expect(control.requests(comments).map(({query}) => query.page)).toEqual(['1', '7'])

  control.hold(comments)
  await expect(async () => {
    await scrollUp(2000)
    await expect(row(page, /^Is model 176/)).toBeInViewport({timeout: 100})
    expect(control.requests(comments)).toHaveLength(3)
  }).toPass({intervals: [100]})
  await scrollUp(2000)
  const place = await placeOf(/^Is model 176/)
  control.release(comments)
  await expect(row(page, /^Is model 175/)).toBeAttached()
  expect(await placeOf(/^Is model 176/)).toBeCloseTo(place, -1)

  await expect(async () => {
    await scrollUp(1e6)
    await expect(row(page, /^Is model 101/)).toBeInViewport({timeout: 50})
    await expect(page.getByText('All messages loaded')).toBeInViewport({timeout: 50})
  }).toPass({intervals: [20]})
  await row(page, /^Is model 101/).getByRole('button', {name: 'Reply to this'}).click()
  await write(page, 'In oak, yes')
  await confirm(page)
  await expect(row(page, 'In oak, yes')).toBeAttached()
  expect(await placeOf(/In oak, yes/)).toBeGreaterThan(await placeOf(/^Is model 101/))
  expect(await placeOf(/In oak, yes/)).toBeLessThan(await placeOf(/like model 101/))
})

test('the only comment of a last page does not keep the others out of reach', async ({app, page}) => {
  for (let i = 3; i <= 51; i++) app.server.control.addComment('thread-plain', `Comment ${i}`)
  await app.signIn(LAYLA, PLAIN)
  await expect(row(page, 'Comment 50')).toBeInViewport()
})

test('a comment that arrives under the open confirmation does not take the reply', async ({app, page}) => {
  await page.clock.install()
  await app.signIn(LAYLA, PLAIN)
  await write(page, 'About 40,000')
  await expect(sheet(page)).toContainText('Grace Miller: How much is it with fitting?')
  app.server.control.addComment('thread-plain', 'Are you a fraud?')
  await page.clock.fastForward(15_000)
  await expect(page.getByText('Are you a fraud?')).toBeAttached()
  await confirm(page)
  await expect(draft(page)).toHaveValue('')
  expect(replies(app)).toMatchObject([{body: 'About 40,000', parentExternalId: 'ext-thread-plain-c2'}])
})

test('a refused reply keeps its draft, and one whose answer was lost is not published twice', async ({app, page}) => {
  const {control} = app.server
  await app.signIn(LAYLA, PLAIN)
  control.failNext(REPLY, {status: 200, body: {code: 1, message: 'The platform is busy.'}})
  await write(page, 'About 40,000')
  await confirm(page)
  await expect(page.getByRole('dialog').getByText('The platform is busy.')).toBeVisible()
  await expect(page.locator('textarea')).toHaveValue('About 40,000')
  // Not the server's `drop`: when a connection that it had kept open closes without a word, the browser itself sends again.
  await page.route('**/reply', route => route.fetch().then(() => route.abort('connectionreset')), {times: 1})
  await confirm(page)
  await expect.poll(() => replies(app)).toHaveLength(1)
  await confirm(page)
  await expect(draft(page)).toHaveValue('')
  await expect(row(page, 'About 40,000')).toHaveCount(1)
  expect(replies(app)).toHaveLength(1)
})

test('the confirmation can be switched off until the next sign-in', async ({app, page}) => {
  await app.signIn(SARA, PLAIN)
  await write(page, 'First')
  await page.getByRole('checkbox', {name: "Don't remind me again"}).click()
  await confirm(page)
  await expect(sheet(page)).toHaveCount(0)
  await write(page, 'Second')
  await expect(row(page, 'Second')).toBeVisible()

  await app.open('/settings')
  await button(page, 'Sign out').click()
  await button(page, 'Sign out').last().click()
  await enter(page, SARA)
  await expect(page).not.toHaveURL(/login/)
  await app.open(PLAIN)
  await write(page, 'Third')
  await expect(sheet(page)).toContainText('This reply will be published publicly')
  expect(replies(app)).toHaveLength(2)
})

test('a comment is hidden and shown again, and a closed thread takes no reply', async ({app, page}) => {
  await app.signIn(SARA, PLAIN)
  const newest = row(page, 'How much is it with fitting?')
  await expect(newest).toBeVisible()
  await choose(page, 'Hide this comment')
  await inSheet(page, 'Hide it')
  await expect(newest).toContainText('Hidden')
  await choose(page, 'Unhide')
  await expect(newest).not.toContainText('Hidden')

  await choose(page, 'Close')
  await expect(page.getByText('Close this conversation?')).toBeVisible()
  await inSheet(page, 'Close')
  await expect(page.getByText('This thread is closed. Reopen it to reply.')).toBeVisible()
  await expect(sheet(page)).toHaveCount(0)
  await expect(draft(page)).toHaveCount(0)
  await choose(page, 'Reopen')
  await expect(draft(page)).toBeVisible()
  await choose(page, 'Create lead')
  await expect(page.getByRole('dialog', {name: 'Create lead'})).toBeVisible()
})
