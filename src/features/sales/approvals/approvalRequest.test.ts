import {isRequestOverdue, toApprovalAttachments, toUploadedFiles, waitedHours} from './approvalRequest'

const NOW = Date.parse('2026-03-10T12:00:00Z')
const since = (hours: number) => new Date(NOW - hours * 3_600_000).toISOString()

test.each([
  ['pending', since(24), undefined, true, 24],
  ['pending', since(23.9), undefined, false, 23],
  ['pending', since(30), 48, false, 30],
  ['pending', since(1), 0, false, 1],
  ['pending', since(1), -5, false, 1],
  ['pending', since(24), NaN, true, 24],
  ['pending', since(-3), undefined, false, 0],
  ['pending', null, undefined, false, 0],
  ['pending', 'soon', undefined, false, 0],
  ['pending', '0001-01-01T00:00:00Z', undefined, false, 0],
  ['approved', since(99), undefined, false, 99],
])('%s since %s with a time-out of %s: overdue %s, waited %i', (status, nodeEnteredAt, timeout, overdue, hours) => {
  const request = {status, nodeEnteredAt}
  expect([isRequestOverdue(request, timeout, NOW), waitedHours(request, NOW)]).toEqual([overdue, hours])
})

test('a file that lacks key, address or name goes by what it has', () => {
  expect(toApprovalAttachments([{url: 'https://cdn.test/a', filename: 'a'}])).toEqual([
    {key: 'https://cdn.test/a', url: 'https://cdn.test/a', filename: 'a', size: null, mimeType: null},
  ])
  expect(toUploadedFiles([{key: 'k', url: null, filename: ''}, null])).toEqual([{key: 'k', url: 'k', filename: 'k'}])
  expect(toUploadedFiles({key: 'k'})).toEqual([])
})
