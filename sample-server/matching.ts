/** Lower case without accents, so that "nguyen" finds "Nguyễn" and "احمد" finds "أحمد". */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replace(/đ/gi, 'd').toLowerCase()

/** The digits that count: without the signs between them and without the leading zeros of a dialled number. */
const phoneDigits = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '')

/** Whether two texts are the same whole number; one that was dialled at home lacks only its country code. */
export function isSamePhone(one: unknown, other: unknown): boolean {
  const [short, long] = [one, other].map(phone => String(phone ?? '')).sort((a, b) => phoneDigits(a).length - phoneDigits(b).length)
  const [part, whole] = [phoneDigits(short ?? ''), phoneDigits(long ?? '')]
  if (part === whole) return part !== ''
  return !/^\s*(\+|00)/.test(short ?? '') && part.length > 7 && whole.length - part.length <= 3 && whole.endsWith(part)
}

/** Whether a record with these texts and telephone numbers is what someone is searching for. */
export function matches(keyword: string, texts: unknown[], phones: unknown[] = []): boolean {
  const stored = plain(texts.filter(text => typeof text === 'string').join('\n'))
  if (
    plain(keyword)
      .split(/\s+/)
      .every(word => stored.includes(word))
  )
    return true
  const digits = /^[\d\s()+.-]+$/.test(keyword) ? phoneDigits(keyword) : ''
  return (
    digits.length >= 3 &&
    phones.some(phone => {
      const number = typeof phone === 'string' ? phoneDigits(phone) : ''
      // A number typed with its country code also finds the one stored without.
      return number.includes(digits) || (number.length > 7 && digits.endsWith(number))
    })
  )
}

const formatters = new Map<string, Intl.DateTimeFormat>()

/** The day, "YYYY-MM-DD", that a moment belongs to in a time zone. */
export function dayIn(timeZone: string, moment: string | number): string {
  const formatter = formatters.get(timeZone) ?? new Intl.DateTimeFormat('en-CA', {timeZone, dateStyle: 'short'})
  formatters.set(timeZone, formatter)
  return formatter.format(new Date(moment))
}

/** Whether a moment lies in a range of days, both included; an open side has no limit. */
export function isWithinDays(timeZone: string, moment: string | null, from?: string, to?: string): boolean {
  if (!from && !to) return true
  if (!moment) return false
  const day = dayIn(timeZone, moment)
  return (!from || day >= from) && (!to || day <= to)
}
