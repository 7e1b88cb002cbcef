import {useNotificationBadgeStore} from '@/features/home/notifications/useNotificationBadgeStore'
import {useInboxBadgeStore} from '@/features/inbox/useInboxBadgeStore'
import {useApprovalBadgeStore} from '@/features/sales/useApprovalBadgeStore'
import {connectSampleServer, signIn, untilAsked} from '../../../test/sampleClient'
import type {SampleServer} from '../../../sample-server/createSampleServer'
import {useAuthStore} from './authStore'

const BADGES = [
  ['notifications', useNotificationBadgeStore, '/notifications/unread-count', 'count'],
  ['inbox', useInboxBadgeStore, '/inbox/conversations/unread-count', 'count'],
  ['approvals', useApprovalBadgeStore, '/approvals/requests/count', 'pending'],
] as const

let server: SampleServer

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  server = connectSampleServer()
  server.control.setBadges({notifications: 4, inbox: 5, approvals: 6})
  await signIn('sara@orvix.demo')
})
afterEach(() => useAuthStore.getState().logout())

test.each(BADGES)('%s: the count of the server, and no other person’s', async (_, badge, path, field) => {
  const refreshWith = async (data: unknown) => {
    server.control.failNext(path, {status: 200, body: {code: 0, message: '', data}})
    await badge.getState().refresh()
    return badge.getState().count
  }
  await badge.getState().refresh()
  expect(badge.getState().count).toBeGreaterThan(3)
  expect(await refreshWith({[field]: '7'})).toBe(7)
  server.control.failNext(path)
  await badge.getState().refresh()
  expect(badge.getState().count).toBe(7)
  expect(await refreshWith({[field]: -2})).toBe(0)
  expect(await refreshWith(null)).toBe(0)

  await badge.getState().refresh()
  server.control.hold(path)
  const late = badge.getState().refresh()
  await untilAsked(server.control, path, server.control.requests(path).length + 1)
  await useAuthStore.getState().logout()
  expect(badge.getState().count).toBe(0)
  await signIn('omar@orvix.demo')
  server.control.release(path)
  await late
  expect(badge.getState().count).toBe(0)
})

test('notifications may be counted by a bare number', async () => {
  server.control.failNext('/notifications/unread-count', {status: 200, body: {code: 0, message: '', data: '7'}})
  await useNotificationBadgeStore.getState().refresh()
  expect(useNotificationBadgeStore.getState().count).toBe(7)
  expect(server.control.requests('/notifications/unread-count')[0]?.query).toEqual({category: 'info'})
})

test('an inbox that refuses inside a successful answer leaves the count', async () => {
  await useInboxBadgeStore.getState().refresh()
  const refusal = {status: 200, body: {code: 4031, message: 'Closed', data: {count: 0}}}
  server.control.failNext('/inbox/conversations/unread-count', refusal)
  await useInboxBadgeStore.getState().refresh()
  expect(useInboxBadgeStore.getState().count).toBe(5)
})
