import {textOrNull} from '@/core/http/listIn'
import {encodeText, withoutHalves} from '@/core/http/path'
import type {ChatChannel} from '@/features/inbox/chat/chatChannel'
import {waMediaStorageKey} from '@/features/inbox/waMedia'
import {
  addWaNote,
  getWaMessages,
  listWaNotes,
  retryWaMessage,
  sendWaReply,
  type WaConversation,
  type WaMessage,
} from '@/features/inbox/whatsappService'

const mediaOf = ({mediaUrl, mediaMimeType, mediaFileName, mediaSize}: WaMessage) =>
  mediaUrl
    ? {ossKey: mediaUrl, mimeType: mediaMimeType ?? undefined, fileName: mediaFileName, size: mediaSize ?? undefined}
    : undefined

/** The key may also end an address on a host that this build doesn't know as our storage. */
function isSameFile(own: string, listed: string) {
  const key = waMediaStorageKey(own) ?? own
  const [address = ''] = listed.split(/[?#]/)
  const isInAddress = [key, encodeURI(withoutHalves(key)), encodeText(key)].some(end => address.endsWith(`/${end}`))
  return (waMediaStorageKey(listed) ?? listed) === key || isInAddress
}

export const WA_CHANNEL: ChatChannel<WaMessage, WaConversation> = {
  source: 'whatsapp',
  getMessages: getWaMessages,
  listNotes: listWaNotes,
  addNote: addWaNote,
  sendReply: (id, row, clientMessageId) => sendWaReply(id, row.body ?? '', clientMessageId, mediaOf(row)),
  retryMessage: retryWaMessage,
  newRow: (common, conv) => ({...common, fromPhone: '', toPhone: conv?.customerPhone ?? '', msgType: 'text'}),
  deliveryFields: (twilioStatus, refusal) => ({
    twilioStatus,
    errorCode: textOrNull(refusal?.errorCode),
    errorMessage: textOrNull(refusal?.errorMessage),
  }),
  hasFailed: ({twilioStatus}) => twilioStatus === 'failed' || twilioStatus === 'undelivered',
  saysTheSame: (row, listed) =>
    row.mediaUrl ? isSameFile(row.mediaUrl, listed.mediaUrl ?? '') : !listed.mediaUrl && listed.body === row.body,
}
