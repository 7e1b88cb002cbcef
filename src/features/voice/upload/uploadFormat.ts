import {formatNumber, writeDate} from '@/core/language/format'

const ALLOWED_FORMATS = ['m4a', 'mp3', 'wav', 'aac'] as const
export type AudioFormat = (typeof ALLOWED_FORMATS)[number]

/** The extension goes before the type. A browser's address has none, so the name is asked, too. */
export function inferFormat(uri: string, mimeType = '', name = ''): AudioFormat | null {
  const byExtension = (text: string) => ALLOWED_FORMATS.find(format => text.toLowerCase().endsWith(`.${format}`))
  const named = byExtension(uri) ?? byExtension(name)
  if (named) return named
  if (/mp4|m4a|aac/.test(mimeType)) return 'm4a'
  if (/mpeg|mp3/.test(mimeType)) return 'mp3'
  return mimeType.includes('wav') ? 'wav' : null
}

export const megabytes = (bytes: number, language: string) => formatNumber(bytes / 1024 ** 2, language, 1, 1)

export function formatBytes(bytes: number, language: string) {
  if (bytes < 1024) return `${bytes} B`
  return bytes < 1024 ** 2 ? `${formatNumber(bytes / 1024, language, 1, 1)} KB` : `${megabytes(bytes, language)} MB`
}

/** By the device's clock, not the workspace's. */
export function formatRecordedAt(date: Date, language: string) {
  try {
    const parts = {year: 'numeric', month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit', hourCycle: 'h23'} as const
    return writeDate(date, language, parts)
  } catch {
    return date.toLocaleString()
  }
}
