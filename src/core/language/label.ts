/** A text in several languages as the server sends it: a plain string, or one field per language. */
export type LocalizedLabel = string | {zh?: string; en?: string; vi?: string; ar?: string; [other: string]: unknown}
