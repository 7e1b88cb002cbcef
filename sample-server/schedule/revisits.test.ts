/*
 * Checks what Layla sees of the sample revisits, and which statuses still let one be completed or
 * cancelled.
 */
import {connect, type Json} from '../testCaller'

/**
 * `contacted` only has to be a boolean, so an unanswered call can be completed too.
 */
const SURVEY = {contacted: false, satisfaction: 'neutral', intention: 'lost'}

test('Layla sees 25 revisits in the four statuses, and not all are hers to make', async () => {
  const call = await connect().as('layla@orvix.demo')
  // The page is larger than the total, because the count below is taken from these records.
  const {records} = (await call('GET', '/revisits?pageSize=50')).data
  expect(records).toHaveLength(25)
  expect(new Set(records.map((row: Json) => row.status)).size).toBe(4)
  const mine = (await call('GET', '/revisits?reviewerId=me')).data
  expect(mine.total).toBe(records.filter((row: Json) => row.reviewer.id === 'u-layla').length)
  expect(mine.total).toBeLessThan(25)
})

// An undefined `intention` is lost in JSON and arrives as a missing field. The 409 rows are the
// two closed statuses.
test.each([
  ['overdue', 'complete', SURVEY, 200],
  ['pending', 'complete', {...SURVEY, intention: undefined}, 422],
  ['cancelled', 'complete', SURVEY, 409],
  ['pending', 'cancel', {}, 200],
  ['completed', 'cancel', {}, 409],
])('a revisit that is %s answers "%s" of %j with %i', async (status, action, body, expected) => {
  const call = await connect().as('layla@orvix.demo')
  const [{id}] = (await call('GET', `/revisits?status=${status}`)).data.records
  expect((await call('PUT', `/revisits/${id}/${action}`, body)).status).toBe(expected)
})
