import {messageOf} from '@/core/feedback/messageOf'
import {settings} from '@/platform/settings'

type WaOutboundMsgType = 'image' | 'audio' | 'video' | 'document'

const MIB = 1024 * 1024

/** The largest file that WhatsApp takes, in bytes. */
const WA_OUTBOUND_MEDIA_LIMITS: Record<WaOutboundMsgType, number> = {
  image: 5 * MIB,
  audio: 16 * MIB,
  video: 16 * MIB,
  document: 100 * MIB,
}

export function resolveWaOutboundMsgType(mimeType?: string | null): WaOutboundMsgType {
  const type = mimeType?.toLowerCase() ?? ''
  return (['image', 'audio', 'video'] as const).find(kind => type.startsWith(`${kind}/`)) ?? 'document'
}

/** The limit that a file of this size exceeds, if any. */
export function waMediaOverLimit(msgType: WaOutboundMsgType, size?: number | null): number | null {
  const limit = WA_OUTBOUND_MEDIA_LIMITS[msgType]
  return typeof size === 'number' && size > limit ? limit : null
}

const STORAGE_KEY = /^(dev-)?crm\//
const UPLOADS = '/uploads/'

/** The storage key in a media address; null when the address is not one of ours. */
export function waMediaStorageKey(address?: string | null, storageDomain = settings.storageDomain): string | null {
  const text = address?.trim() ?? ''
  if (STORAGE_KEY.test(text) || text.startsWith('local/')) return text
  if (text.startsWith(UPLOADS)) {
    const rest = text.slice(UPLOADS.length)
    return rest && !rest.includes('..') ? `local/${rest}` : null
  }
  const [, host, encodedKey] = /^https?:\/\/([a-z0-9.-]+)\/([^?#]+)/i.exec(text) ?? []
  if (!storageDomain || !host?.toLowerCase().endsWith(`.${storageDomain}`) || !encodedKey) return null
  try {
    const key = decodeURIComponent(encodedKey)
    return STORAGE_KEY.test(key) ? key : null
  } catch (error) {
    console.warn('[whatsapp] malformed media url, using it directly:', messageOf(error))
    return null
  }
}
