import {fieldsIn, isText} from '@/core/http/listIn'
import type {TextKey} from '@/core/language/i18n'
import type {StatusTone} from '@/design/content/DvStatusTag'
import {firstText, type AttachmentItem} from '@/entity/attachments/attachmentItem'
import type {FollowupRecord} from '@/features/followups/followupService'

export const METHOD_TAG_VARIANT = new Map<unknown, StatusTone>([
  ['phone', 'success'],
  ['call', 'success'],
  ['whatsapp', 'success'],
  ['sms', 'success'],
  ['video', 'info'],
  ['in_person', 'info'],
  ['visit', 'warning'],
  ['email', 'neutral'],
])

export const RESULT_TAG_VARIANT = new Map<unknown, StatusTone>([
  ['connected', 'success'],
  ['interested', 'success'],
  ['callback', 'warning'],
  ['not_interested', 'danger'],
  ['no_answer', 'info'],
  ['invalid', 'info'],
])

/** Written in a partner's company, and only shown in ours. */
export const isPartnerMirror = ({metadata}: FollowupRecord) => Boolean(metadata?.partnerSource)

const isDispatchFollowup = (record: FollowupRecord) => Boolean(record.metadata?.dispatchId) && !isPartnerMirror(record)

export function sourceTagOf(record: FollowupRecord): {key: TextKey; variant: StatusTone} | null {
  if (record.source === 'ai_inbox') return {key: 'followupTimeline.aiInboxSource', variant: 'neutral'}
  if (isPartnerMirror(record)) return {key: 'followupTimeline.partnerSource', variant: 'warning'}
  return isDispatchFollowup(record) ? {key: 'followupTimeline.dispatchSource', variant: 'info'} : null
}

export const authorOf = (record: FollowupRecord) =>
  firstText(isPartnerMirror(record) ? fieldsIn(record.metadata?.partnerSource).partnerUserName : record.user?.name)

export function getFollowupMemberNames({metadata}: FollowupRecord, key: string): string[] {
  const members = metadata?.[key]
  return Array.isArray(members) ? members.map(member => firstText(fieldsIn(member).name)).filter(Boolean) : []
}

const isFile = (item: unknown) => isText(fieldsIn(item).url) || isText(fieldsIn(item).key)

/** The files of all its fields. A list that holds anything else too is no list of files. */
export const getFollowupAttachments = ({metadata}: FollowupRecord): AttachmentItem[] =>
  Object.values(fieldsIn(metadata)).flatMap(value => (Array.isArray(value) && value.every(isFile) ? value : []))

/** Whether it can be drawn as a thumbnail, which not every kind of picture can. */
export const isDrawable = ({mimeType, url, filename}: AttachmentItem) =>
  firstText(mimeType).startsWith('image/') || /\.(jpe?g|png|gif|webp)(\?|$)/i.test(firstText(url, filename))
