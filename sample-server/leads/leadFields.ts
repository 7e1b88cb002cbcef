import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal, type Fields} from '../answers'
import {fieldDefinitions, inOrder, option, type FieldOption} from '../entity/fieldDefinitions'
import {followupFields} from '../followups/followupFields'
import {label} from '../label'
import type {World} from '../world'

const statuses = [
  option('new', 'New', '新线索', 'Mới', 'جديد'),
  option('following', 'Following', '跟进中', 'Đang chăm sóc', 'قيد المتابعة'),
  option('converted', 'Converted', '已转客户', 'Đã chuyển đổi', 'أصبح عميلًا'),
  option('closed', 'Closed', '已关闭', 'Đã đóng', 'مغلق'),
  option('unqualified', 'Unqualified', '无效', 'Không đạt', 'غير مؤهل'),
]

/** Saigon Lotus has words of its own for the same statuses. */
const lotusStatuses = [
  option('new', 'Fresh', '待联系', 'Chưa liên hệ', 'بلا تواصل'),
  option('following', 'In talks', '洽谈中', 'Đang tư vấn', 'قيد التفاوض'),
  option('converted', 'Became a customer', '已成为客户', 'Đã thành khách hàng', 'أصبح عميلًا'),
  option('closed', 'Shelved', '已搁置', 'Tạm gác', 'مؤجل'),
  option('unqualified', 'Not a fit', '不合适', 'Không phù hợp', 'غير مناسب'),
]

const sources = [
  option('website', 'Website', '官网', 'Website', 'الموقع الإلكتروني'),
  option('whatsapp', 'WhatsApp', 'WhatsApp', 'WhatsApp', 'WhatsApp'),
  option('referral', 'Referral', '转介绍', 'Giới thiệu', 'توصية'),
  option('campaign', 'Campaign', '市场活动', 'Chiến dịch', 'حملة تسويقية'),
  option('other', 'Other', '其他', 'Khác', 'أخرى'),
]

const isLeadStatus = (status: unknown): status is string => statuses.some(({value}) => value === status)
export const isLeadSource = (source: unknown): source is string => sources.some(({value}) => value === source)
export const isTerminal = (status: unknown) => status === 'converted' || status === 'closed' || status === 'unqualified'

/** Fields that a lead shares with the customer it may become. */
const asCustomers = (...keys: string[]) =>
  (fieldDefinitions.customers ?? [])
    .filter(({key}) => keys.includes(key))
    .map(({sortOrder, filterOrder, ...field}) => ({...field, isRequired: field.key === 'name' || field.key === 'region'}))

const fieldsWith = (options: FieldOption[]) =>
  inOrder([
    {key: 'leadNo', type: 'text', label: label('Lead no.', '线索编号', 'Mã lead', 'رقم العميل المحتمل'), isBuiltin: true},
    ...asCustomers('name', 'phone', 'company', 'email'),
    {key: 'whatsapp', type: 'text', label: label('WhatsApp', 'WhatsApp', 'WhatsApp', 'WhatsApp'), isBuiltin: true},
    {key: 'status', type: 'select', label: label('Status', '状态', 'Trạng thái', 'الحالة'), isBuiltin: true, options},
    {key: 'source', type: 'select', label: label('Source', '来源', 'Nguồn', 'المصدر'), isBuiltin: true, options: sources},
    {
      key: 'referredBy',
      type: 'text',
      label: label('Referred by', '介绍人', 'Người giới thiệu', 'التوصية من'),
      visibilityCondition: {fieldKey: 'source', value: 'referral'},
    },
    ...asCustomers('region', 'businessType', 'projectType', 'rooms', 'budget', 'note'),
  ])

const usualFields = fieldsWith(statuses)
const lotusFields = fieldsWith(lotusStatuses)

export const requiredLeadFields = usualFields.filter(({isRequired}) => isRequired)

/** The metadata that was sent, if no required field is empty. A region counts by its country. */
export function checkedMetadata({metadata}: Fields): Fields {
  const values = Object(metadata) as Fields
  const missing = requiredLeadFields.filter(({key, type}) => !(type === 'region' ? Object(values[key]).country : values[key]))
  if (missing.length) throw new Refusal(422, 'missing', {fields: missing.map(field => field.label)})
  return values
}

/** The status that a person may give a lead: a terminal one stays, and "converted" comes by a conversion alone. */
export function checkedStatus(status: unknown, present: unknown): string {
  if (!isLeadStatus(status)) throw new Refusal(422, 'invalid', {fields: 'status'})
  if (status === present) return status
  if (isTerminal(present)) throw new Refusal(409, 'leadEnded')
  if (status === 'converted') throw new Refusal(422, 'invalid', {fields: 'status'})
  return status
}

const fieldsOf = (c: Context<Env>) => (c.get('session').workspace.id === 'ws-lotus' ? lotusFields : usualFields)

export const leadFieldRoutes = (world: World) =>
  new Hono<Env>()
    .get('/leads', signedIn(world), c => ok(c, fieldsOf(c)))
    // A follow-up can move its lead on, so its form has the lead's status too.
    .get('/followup/leads', signedIn(world), c =>
      ok(c, [...fieldsOf(c).filter(({key}) => key === 'status'), ...(followupFields.leads ?? [])]),
    )
