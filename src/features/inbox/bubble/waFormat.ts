import {formatNumber} from '@/core/language/format'

export function formatWaBytes(bytes: number, language: string) {
  if (bytes < 1024) return `${bytes} B`
  if (bytes < 1024 ** 2) return `${Math.round(bytes / 1024)} KB`
  return `${formatNumber(bytes / 1024 ** 2, language, 1, 1)} MB`
}
