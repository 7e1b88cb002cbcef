import type {IconName} from '@/design/content/DvIcon'
import {OptionChips, type OptionChipsProps} from '@/entity/fields/OptionChips'

const FOLLOWUP_METHOD_ICONS = new Map<string, IconName>([
  ['phone', 'call-outline'],
  ['call', 'call-outline'],
  ['whatsapp', 'logo-whatsapp'],
  ['sms', 'chatbox-outline'],
  ['video', 'videocam-outline'],
  ['visit', 'location-outline'],
  ['in_person', 'person-outline'],
  ['email', 'mail-outline'],
  ['other', 'ellipsis-horizontal'],
])

/** A follow-up's choices as chips, the methods with their icons. */
export function FollowupChipRow(input: OptionChipsProps) {
  return <OptionChips {...input} icons={input.field.key === 'method' ? FOLLOWUP_METHOD_ICONS : undefined} />
}
