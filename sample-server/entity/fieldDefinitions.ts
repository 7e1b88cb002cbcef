import {label, type Label} from '../label'

export interface FieldOption {
  value: string
  label: Label
  isTerminal?: boolean
  terminalKind?: 'won' | 'churned'
}

export interface FieldDefinition {
  key: string
  type: string
  label: Label
  options: FieldOption[]
  isRequired: boolean
  isBuiltin: boolean
  showInForm: boolean
  showInProfile: boolean
  showInFilter: boolean
  showInFilterPublicSea: boolean
  filterOrder: number
  sortOrder: number
  visibilityCondition?: {fieldKey: string; value: string | string[]} | null
}

type Names = Parameters<typeof label>

export const option = (value: string, ...names: Names): FieldOption => ({value, label: label(...names)})

const plain = {
  options: [],
  isRequired: false,
  isBuiltin: false,
  showInForm: true,
  showInProfile: false,
  showInFilter: false,
  showInFilterPublicSea: false,
}

export const inOrder = (
  fields: (Partial<FieldDefinition> & Pick<FieldDefinition, 'key' | 'type' | 'label'>)[],
): FieldDefinition[] => fields.map((field, i) => ({...plain, filterOrder: i, sortOrder: i, ...field}))

export const customerStages: FieldOption[] = [
  option('chuxiang', 'First contact', '初步接洽', 'Tiếp cận', 'التواصل الأولي'),
  option('liangfang', 'Site survey', '量房', 'Khảo sát', 'المعاينة'),
  option('fangan', 'Design', '方案', 'Phương án', 'التصميم'),
  option('baojia', 'Quote', '报价', 'Báo giá', 'عرض السعر'),
  option('tandan', 'Negotiation', '谈单', 'Đàm phán', 'التفاوض'),
  option('qianyue', 'Signed', '签约', 'Đã ký', 'التوقيع'),
  option('shigong', 'Installation', '施工', 'Thi công', 'التنفيذ'),
  {...option('jiaofu', 'Delivered', '交付', 'Bàn giao', 'التسليم'), isTerminal: true, terminalKind: 'won'},
  {...option('churned', 'Lost', '已流失', 'Đã rời bỏ', 'منقطع'), isTerminal: true, terminalKind: 'churned'},
]

/** A customer comes to these by a dispatch or a contract, never by hand. */
export const systemStages: FieldOption[] = [
  option('order_dispatched', 'Dispatched', '已派单', 'Đã điều phối', 'تمت الإحالة'),
  {...option('won', 'Won', '已成交', 'Đã chốt', 'تم التعاقد'), isTerminal: true, terminalKind: 'won'},
]

const customerFields = inOrder([
  {
    key: 'customerNo',
    type: 'text',
    label: label('Customer no.', '客户编号', 'Mã khách hàng', 'رقم العميل'),
    isBuiltin: true,
  },
  {key: 'name', type: 'text', label: label('Name', '姓名', 'Họ tên', 'الاسم'), isRequired: true, isBuiltin: true},
  {
    key: 'phone',
    type: 'phone',
    label: label('Phone', '电话', 'Số điện thoại', 'الهاتف'),
    isRequired: true,
    isBuiltin: true,
  },
  {
    key: 'status',
    type: 'select',
    label: label('Stage', '阶段', 'Giai đoạn', 'المرحلة'),
    isBuiltin: true,
    options: [...customerStages, ...systemStages],
  },
  {key: 'company', type: 'text', label: label('Company', '公司', 'Công ty', 'الشركة'), isBuiltin: true},
  {key: 'email', type: 'email', label: label('E-mail', '邮箱', 'Email', 'البريد الإلكتروني'), isBuiltin: true},
  {key: 'weChat', type: 'channelAccount', label: label('WeChat', '微信', 'WeChat', 'WeChat'), isBuiltin: true},
  {
    key: 'region',
    type: 'region',
    label: label('Region', '地区', 'Khu vực', 'المنطقة'),
    isBuiltin: true,
    showInProfile: true,
    showInFilter: true,
    showInFilterPublicSea: true,
  },
  {
    key: 'businessType',
    type: 'multiSelect',
    label: label('Interested in', '意向产品', 'Nhu cầu', 'المنتجات'),
    isBuiltin: true,
    showInProfile: true,
    showInFilter: true,
    showInFilterPublicSea: true,
    options: [
      option('kitchen', 'Kitchens', '橱柜', 'Tủ bếp', 'المطابخ'),
      option('flooring', 'Flooring', '地板', 'Sàn gỗ', 'الأرضيات'),
      option('lighting', 'Lighting', '灯具', 'Đèn', 'الإضاءة'),
      option('bathroom', 'Bathrooms', '卫浴', 'Phòng tắm', 'الحمامات'),
    ],
  },
  {
    key: 'projectType',
    type: 'select',
    label: label('Project', '项目类型', 'Loại công trình', 'نوع المشروع'),
    isBuiltin: true,
    showInProfile: true,
    showInFilter: true,
    options: [
      option('villa', 'Villa', '别墅', 'Biệt thự', 'فيلا'),
      option('apartment', 'Apartment', '公寓', 'Căn hộ', 'شقة'),
      option('hotel', 'Hotel', '酒店', 'Khách sạn', 'فندق'),
      option('restaurant', 'Restaurant', '餐厅', 'Nhà hàng', 'مطعم'),
    ],
  },
  {
    key: 'rooms',
    type: 'number',
    label: label('Rooms', '房间数', 'Số phòng', 'عدد الغرف'),
    showInProfile: true,
    showInFilter: true,
    visibilityCondition: {fieldKey: 'projectType', value: ['villa', 'apartment', 'hotel']},
  },
  {
    key: 'budget',
    type: 'number',
    label: label('Budget', '预算', 'Ngân sách', 'الميزانية'),
    showInProfile: true,
    showInFilter: true,
  },
  {
    key: 'handoverDate',
    type: 'date',
    label: label('Handover of the property', '交房日期', 'Ngày nhận nhà', 'استلام العقار'),
    showInProfile: true,
    showInFilter: true,
  },
  {
    key: 'surveyAt',
    type: 'datetime',
    label: label('Survey time', '量房时间', 'Thời gian khảo sát', 'موعد المعاينة'),
    showInProfile: true,
  },
  {
    key: 'fittingDays',
    type: 'duration',
    label: label('Days for fitting', '施工天数', 'Số ngày thi công', 'أيام التركيب'),
    showInProfile: true,
  },
  {
    key: 'nationality',
    type: 'country',
    label: label('Nationality', '国籍', 'Quốc tịch', 'الجنسية'),
    showInProfile: true,
  },
  {
    key: 'designers',
    type: 'member',
    label: label('Designers', '设计师', 'Nhà thiết kế', 'فريق التصميم'),
    showInProfile: true,
  },
  {
    key: 'loyaltyPoints',
    type: 'computed',
    label: label('Loyalty points', '会员积分', 'Điểm tích lũy', 'نقاط الولاء'),
    showInProfile: true,
  },
  {
    key: 'drawings',
    type: 'attachment',
    label: label('Floor plans', '户型图', 'Bản vẽ', 'المخططات'),
    showInProfile: true,
  },
  {key: 'note', type: 'textarea', label: label('Note', '备注', 'Ghi chú', 'ملاحظات'), isBuiltin: true},
])

/** The fields of each kind of record; every workspace uses the same ones. Not so `leadFields.ts` and `opportunityFields.ts`. */
export const fieldDefinitions: Record<string, FieldDefinition[]> = {customers: customerFields}
