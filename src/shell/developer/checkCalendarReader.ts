import {
  EntityTypes,
  getCalendarPermissions,
  getCalendars,
  listEvents,
  requestCalendarPermissions,
} from 'expo-calendar'
import {failed, isGranted, passed} from './capabilityResult'

const TWO_DAYS = 172_800_000

export async function checkCalendarReader() {
  if (!(await isGranted(() => getCalendarPermissions(), () => requestCalendarPermissions()))) {
    return failed('日历权限被拒绝')
  }
  const calendars = await getCalendars(EntityTypes.EVENT)
  if (calendars.length === 0) return passed('已获得权限，但设备上没有日历')

  const midnight = new Date().setHours(0, 0, 0, 0)
  const events = await listEvents(calendars, new Date(midnight), new Date(midnight + TWO_DAYS))
  if (events.length === 0) return passed('已获得权限，未来 2 天没有日程')
  return passed(`读取到 ${events.length} 个日程，第一个：${events[0]?.title || '无标题'}`)
}
