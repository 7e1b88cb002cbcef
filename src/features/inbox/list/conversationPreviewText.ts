import type {RuntimeTranslate} from '@/core/language/i18n'
import type {InboxConversation} from '@/features/inbox/inboxService'

export const conversationPreviewText = (text: RuntimeTranslate, {preview, previewType}: InboxConversation) =>
  previewType ? text(`inbox.preview.${previewType}`, `[${previewType}]`) : (preview ?? '')
