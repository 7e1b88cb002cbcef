/*
 * Defines the fields that describe a partnership, with labels in four languages, for the list
 * answer to send along.
 */
import {inOrder} from '../entity/fieldDefinitions'
import {label} from '../label'

/**
 * `crews` depends on the scale `range_50_200`, the same condition under which a sample partnership
 * is given a number of crews.
 */
export const partnershipFields = inOrder([
  {
    key: 'companyName',
    type: 'text',
    label: label('Company name', '公司名称', 'Tên công ty', 'اسم الشركة'),
    isBuiltin: true,
    isRequired: true,
  },
  {
    key: 'contactPhone',
    type: 'phone',
    label: label('Contact phone', '联系电话', 'Điện thoại liên hệ', 'هاتف التواصل'),
    isBuiltin: true,
  },
  {
    key: 'tradeLicence',
    type: 'text',
    label: label('Trade licence', '营业执照号', 'Giấy phép KD', 'الرخصة التجارية'),
    showInProfile: true,
  },
  {
    key: 'crews',
    type: 'number',
    label: label('Crews', '施工队数量', 'Số đội thi công', 'عدد فرق العمل'),
    showInProfile: true,
    visibilityCondition: {fieldKey: 'companyScale', value: 'range_50_200'},
  },
])
