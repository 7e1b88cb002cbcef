import type {IconName} from '@/design/content/DvIcon'

const ICONS = new Map<string, IconName>([
  ['dispatch_new', 'paper-plane-outline'],
  ['dispatch_urged', 'paper-plane-outline'],
  ['dispatch_expiring', 'paper-plane-outline'],
  ['dispatch_dispute', 'alert-circle-outline'],
  ['ai_taskflow', 'sparkles-outline'],
  ['followup_reminder', 'notifications-outline'],
  ['appointment', 'calendar-outline'],
  ['task', 'checkbox-outline'],
  ['pending_followup', 'person-add-outline'],
  ['quote_request', 'document-text-outline'],
  ['duplicate_alert', 'copy-outline'],
  ['overtime', 'time-outline'],
  ['overtime_contact', 'time-outline'],
  ['revisit_abnormal', 'alert-circle-outline'],
  ['converted_inbound', 'refresh-circle-outline'],
])

export const sourceIcon = (source: string): IconName => ICONS.get(source) ?? 'ellipse-outline'

export const isOverdueSource = (source: string) => source === 'overtime' || source === 'overtime_contact'
