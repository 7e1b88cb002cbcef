import {translate} from '@/core/language/i18n'
import {pushes} from '@/platform/device/pushes'
import {inTime} from '@/platform/inTime'

export type PushRegistrationResult =
  | {ok: true; token: string}
  | {ok: false; reason: 'not-device' | 'permission-denied' | 'no-project-id' | 'unknown'; message: string}

/** The library's own request has no limit, and on a weak line it may never end. */
const FETCH_MS = 60_000

/** The name under which this phone gets messages. Asks for the permission; fails when the push service does. */
export async function fetchPushToken(): Promise<PushRegistrationResult> {
  if (!pushes.isAvailable()) return {ok: false, reason: 'not-device', message: '模拟器收不到推送令牌，请使用真机'}
  if (!(await pushes.isAllowed(translate('notifications.title')))) {
    return {ok: false, reason: 'permission-denied', message: '通知权限被拒绝'}
  }
  if (!pushes.projectId) return {ok: false, reason: 'no-project-id', message: '构建配置中没有推送项目 ID'}
  const {projectId} = pushes
  return {ok: true, token: await inTime(FETCH_MS, () => pushes.fetchToken(projectId), 'token fetch')}
}
