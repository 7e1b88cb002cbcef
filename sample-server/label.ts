export interface Label {
  en: string
  zh: string
  vi: string
  ar: string
}

/** One text in the four languages, in this order. */
export const label = (en: string, zh: string, vi: string, ar: string): Label => ({en, zh, vi, ar})
