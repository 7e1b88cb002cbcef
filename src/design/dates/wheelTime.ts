import {twoDigits} from '@/core/language/dateOnly'
import type {Language} from '@/core/language/i18n'
import {writeDate} from '@/core/language/format'
import type {WheelItem} from './WheelPicker'

export const WHEELS = ['year', 'month', 'day', 'hour', 'minute'] as const
export type Wheel = (typeof WHEELS)[number]

/** What the wheels stand on, in the device's zone; months count from 1. */
export type WheelTime = Record<Wheel, number>

const daysIn = ({year, month}: WheelTime) => new Date(year, month, 0).getDate()

/** Without a zone the text is local time; a day alone would else be read as midnight UTC. */
function readTime(text: string) {
  const date = new Date(text.replace(/^(\d{4}-\d\d-\d\d)$/, '$1T00:00').replace(/^(\d{4}-\d\d-\d\d) /, '$1T'))
  return Number.isNaN(date.getTime()) ? null : date
}

/** Today at 09:00 for a text that is no time. */
export function wheelTimeOf(text: string): WheelTime {
  const date = readTime(text) ?? new Date(new Date().setHours(9, 0))
  const day = {year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate()}
  return {...day, hour: date.getHours(), minute: date.getMinutes()}
}

export function turnWheel(time: WheelTime, wheel: Wheel, value: number): WheelTime {
  const turned = {...time, [wheel]: value}
  return {...turned, day: Math.min(turned.day, daysIn(turned))}
}

export const writeWheelTime = ({year, month, day, hour, minute}: WheelTime) =>
  `${year}-${twoDigits(month)}-${twoDigits(day)}T${twoDigits(hour)}:${twoDigits(minute)}`

/** The first and the last value of each wheel. */
export const wheelEnds = (time: WheelTime, thisYear: number): Record<Wheel, [number, number]> => ({
  year: [thisYear - 2, thisYear + 5],
  month: [1, 12],
  day: [1, daysIn(time)],
  hour: [0, 23],
  minute: [0, 59],
})

const CHINESE_UNITS: Record<Wheel, string> = {year: '年', month: '月', day: '日', hour: '时', minute: '分'}

export function wheelItems(wheel: Wheel, first: number, last: number, language: Language): WheelItem[] {
  return Array.from({length: last - first + 1}, (_, index) => first + index).map(value => ({
    value,
    label: language === 'zh' ? `${value}${CHINESE_UNITS[wheel]}` : twoDigits(value),
  }))
}

const SPELLED_OUT: Intl.DateTimeFormatOptions = {
  year: 'numeric',
  month: 'long',
  day: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  // `hour12: false` would call the hour after midnight 24.
  hourCycle: 'h23',
}

/** For the field; null for a text that is no time. */
export function spellTime(text: string, language: Language) {
  const date = readTime(text)
  return date && writeDate(date, language, SPELLED_OUT)
}
