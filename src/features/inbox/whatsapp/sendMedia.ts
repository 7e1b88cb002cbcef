import {failureText} from '@/core/feedback/failureText'
import {messageOf} from '@/core/feedback/messageOf'
import {showToast} from '@/core/feedback/toastStore'
import {ApiError} from '@/core/http/ApiError'
import {currentSession} from '@/core/identity/session'
import {translate} from '@/core/language/i18n'
import {uploadSingleFile} from '@/entity/attachments/uploadService'
import type {LocalFile} from '@/platform/files/pickFile'
import {resolveWaOutboundMsgType, waMediaOverLimit} from '@/features/inbox/waMedia'
import type {WaChat} from './useWaChat'

const MIB = 1024 * 1024

interface Composing {
  draft: string
  /** The file is not too large, and gets its row. */
  onTaken: () => void
}

/** Sends a photo, a file or a voice note, whose row is there while it uploads. Says itself what went wrong. */
export async function sendMedia(chat: Pick<WaChat, 'id' | 'sendReply'>, file: LocalFile, {draft, onTaken}: Composing) {
  const msgType = resolveWaOutboundMsgType(file.mimeType)
  const limit = waMediaOverLimit(msgType, file.size)
  if (limit) return showToast({message: translate('waInbox.mediaTooLarge', {size: Math.round(limit / MIB)}), kind: 'warning'})

  const session = currentSession()
  const caption = msgType === 'audio' ? '' : draft.trim()
  let isUploaded = false

  async function upload() {
    const {key, url, mimeType, filename, size} = await uploadSingleFile(file)
    isUploaded = true
    if (!key && !url) throw new Error('uploaded file has no storage key')
    return {mediaUrl: key || url, mediaMimeType: mimeType ?? null, mediaFileName: filename, mediaSize: size ?? null}
  }

  onTaken()
  try {
    await chat.sendReply({
      body: caption,
      fields: {msgType, mediaUrl: file.uri, mediaMimeType: file.mimeType, mediaFileName: file.name, mediaSize: file.size},
      prepare: upload,
    })
  } catch (error) {
    const details = {conversationId: chat.id, msgType, message: messageOf(error)}
    console.warn(isUploaded ? '[WaChat] media send failed' : '[WaChat] media upload failed', details)
    // The HTTP client has told of that, and the next person needn't know.
    if ((!isUploaded && error instanceof ApiError) || session !== currentSession()) return
    showToast({message: failureText(error, translate('waInbox.mediaSendFailed')), kind: 'error'})
  }
}
