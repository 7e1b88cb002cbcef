import type {TextKey} from '@/core/language/i18n'

/** By the hour of the device, not of the workspace. */
export function pickGreetingKey(hour: number): TextKey {
  if (hour < 5 || hour >= 23) return 'home.greetingNight'
  if (hour < 12) return 'home.greetingMorning'
  return hour < 18 ? 'home.greetingAfternoon' : 'home.greetingEvening'
}
