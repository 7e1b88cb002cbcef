type DateValue = string | number | Date | null | undefined

const LOCALES: Record<string, string> = {zh: 'zh-CN', en: 'en-US', vi: 'vi-VN', ar: 'ar-AE'}

export const intlLocaleOf = (lang?: string | null) => (lang ? (LOCALES[lang] ?? lang) : 'en-US')

let tenantTimeZone: string | undefined

/** Everything is shown in the zone of the user's workspace; without one, in the device's own. */
export function setTenantTimeZone(zone?: string | null) {
  if ((zone || undefined) !== tenantTimeZone) tenantTimeZone = zone && isKnownZone(zone) ? zone : undefined
}

export const getTenantTimeZone = () => tenantTimeZone

function isKnownZone(timeZone: string) {
  try {
    return Boolean(new Intl.DateTimeFormat('en-US', {timeZone}))
  } catch {
    return false
  }
}

const numberFormats = new Map<string, Intl.NumberFormat>()

function numberFormatOf(locale: string) {
  const known = numberFormats.get(locale)
  if (known) return known
  const made = new Intl.NumberFormat(locale, {maximumFractionDigits: 2})
  numberFormats.set(locale, made)
  return made
}

/** The currency stands before the number as its code, never as a symbol: "USD 1,234.5". */
export function formatAmount(value: number | string | null | undefined, lang?: string | null, currency?: string | null) {
  if (value === null || value === undefined || value === '') return null
  const amount = Number(value)
  if (!Number.isFinite(amount)) return null
  const text = numberFormatOf(intlLocaleOf(lang)).format(amount)
  return currency ? `${currency} ${text}` : text
}

const DATE: Intl.DateTimeFormatOptions = {year: 'numeric', month: '2-digit', day: '2-digit'}
const DATE_TIME: Intl.DateTimeFormatOptions = {...DATE, hour: '2-digit', minute: '2-digit'}
const BARE_DATE = /^\d{4}-\d{2}-\d{2}$/

function toDate(value: DateValue) {
  if (value === null || value === undefined || value === '') return null
  const date = new Date(value)
  return Number.isNaN(date.getTime()) ? null : date
}

const dateFormats = new Map<string, Intl.DateTimeFormat>()

/** A phone needs milliseconds to make a format, and a list writes many dates. */
function dateFormatOf(locale: string, options: Intl.DateTimeFormatOptions, timeZone?: string) {
  const key = [locale, timeZone, options === DATE].join()
  const format = dateFormats.get(key) ?? new Intl.DateTimeFormat(locale, {...options, timeZone})
  // The device's own zone can change on the way.
  if (timeZone) dateFormats.set(key, format)
  return format
}

const write = (date: Date, lang: string | null | undefined, options: Intl.DateTimeFormatOptions, timeZone?: string) =>
  dateFormatOf(intlLocaleOf(lang), options, timeZone).format(date)

export function formatDate(value: DateValue, lang?: string | null) {
  const date = toDate(value)
  if (!date) return ''
  // A day without a time is read as midnight UTC; written in any other zone it could become the day before.
  const isBareDate = typeof value === 'string' && BARE_DATE.test(value)
  return write(date, lang, DATE, isBareDate ? 'UTC' : tenantTimeZone)
}

export function formatDateTime(value: DateValue, lang?: string | null) {
  const date = toDate(value)
  return date ? write(date, lang, DATE_TIME, tenantTimeZone) : ''
}

interface RelativePhrases {
  now: string
  /** Each pair: past, future. */
  seconds: [string, string]
  minutes: [string, string]
  hours: [string, string]
  days: [string, string]
  nextDay: [string, string]
}

const ENGLISH: RelativePhrases = {
  now: 'just now',
  seconds: ['{n} sec ago', 'in {n} sec'],
  minutes: ['{n} min ago', 'in {n} min'],
  hours: ['{n} hr ago', 'in {n} hr'],
  days: ['{n} days ago', 'in {n} days'],
  nextDay: ['yesterday', 'tomorrow'],
}

const PHRASES: Record<string, RelativePhrases> = {
  en: ENGLISH,
  zh: {
    now: '刚刚',
    seconds: ['{n} 秒前', '{n} 秒后'],
    minutes: ['{n} 分钟前', '{n} 分钟后'],
    hours: ['{n} 小时前', '{n} 小时后'],
    days: ['{n} 天前', '{n} 天后'],
    nextDay: ['昨天', '明天'],
  },
  vi: {
    now: 'vừa xong',
    seconds: ['{n} giây trước', 'sau {n} giây'],
    minutes: ['{n} phút trước', 'sau {n} phút'],
    hours: ['{n} giờ trước', 'sau {n} giờ'],
    days: ['{n} ngày trước', 'sau {n} ngày'],
    nextDay: ['hôm qua', 'ngày mai'],
  },
  ar: {
    now: 'الآن',
    seconds: ['قبل {n} ثانية', 'بعد {n} ثانية'],
    minutes: ['قبل {n} دقيقة', 'بعد {n} دقيقة'],
    hours: ['قبل {n} ساعة', 'بعد {n} ساعة'],
    days: ['قبل {n} يوم', 'بعد {n} يوم'],
    nextDay: ['أمس', 'غداً'],
  },
}

/** Measured from `now`, not by the calendar; a week away and further it is the date. */
export function formatRelative(value: DateValue, lang?: string | null, now = Date.now()) {
  const date = toDate(value)
  if (!date) return ''
  const phrases = PHRASES[lang || 'en'] ?? ENGLISH
  const delta = date.getTime() - now
  const seconds = Math.abs(delta) / 1000
  const phrase = (pair: [string, string], unit: number) =>
    pair[delta < 0 ? 0 : 1].replace('{n}', String(Math.round(seconds / unit)))

  if (seconds < 30) return phrases.now
  if (seconds < 60) return phrase(phrases.seconds, 1)
  if (seconds < 3600) return phrase(phrases.minutes, 60)
  if (seconds < 86400) return phrase(phrases.hours, 3600)
  const days = Math.round(seconds / 86400)
  if (days >= 7) return formatDate(value, lang)
  return phrase(days === 1 ? phrases.nextDay : phrases.days, 86400)
}
