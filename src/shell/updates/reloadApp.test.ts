import {restart} from '@/platform/updates/restart'
import {reloadApp} from './reloadApp'

jest.mock('@/platform/updates/restart', () => ({restart: jest.fn()}))

it('answers whether the app restarts, and never fails', async () => {
  jest.mocked(restart).mockResolvedValueOnce().mockRejectedValueOnce(new Error('not now'))
  expect([await reloadApp(), await reloadApp()]).toEqual([true, false])
})
