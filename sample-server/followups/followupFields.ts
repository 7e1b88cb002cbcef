import {inOrder, option, type FieldDefinition} from '../entity/fieldDefinitions'
import {label} from '../label'

const fields = inOrder([
  {
    key: 'method',
    type: 'select',
    label: label('Method', '跟进方式', 'Hình thức', 'الطريقة'),
    isBuiltin: true,
    options: [
      option('phone', 'Phone', '电话', 'Điện thoại', 'الهاتف'),
      option('whatsapp', 'WhatsApp', 'WhatsApp', 'WhatsApp', 'WhatsApp'),
      option('email', 'E-mail', '邮件', 'Email', 'البريد الإلكتروني'),
      option('visit', 'Visit', '拜访', 'Gặp khách', 'زيارة'),
      option('in_person', 'In person', '当面沟通', 'Gặp trực tiếp', 'لقاء مباشر'),
      option('other', 'Other', '其他', 'Khác', 'أخرى'),
    ],
  },
  {
    key: 'content',
    type: 'textarea',
    label: label('Notes', '跟进内容', 'Ghi chú', 'ملاحظات'),
    isBuiltin: true,
    isRequired: true,
  },
  {
    key: 'result',
    type: 'select',
    label: label('Result', '跟进结果', 'Kết quả', 'النتيجة'),
    isBuiltin: true,
    options: [
      option('interested', 'Interested', '有意向', 'Quan tâm', 'مهتم'),
      option('considering', 'Considering', '考虑中', 'Đang cân nhắc', 'قيد الدراسة'),
      option('no_answer', 'No answer', '未接通', 'Không trả lời', 'بلا رد'),
      option('not_interested', 'Not interested', '无意向', 'Không quan tâm', 'غير مهتم'),
      option('invalid', 'Wrong contact', '联系方式有误', 'Sai thông tin liên hệ', 'بيانات تواصل خاطئة'),
    ],
  },
  {
    key: 'reason',
    type: 'text',
    label: label('Reason', '原因', 'Lý do', 'السبب'),
    isRequired: true,
    visibilityCondition: {fieldKey: 'result', value: 'not_interested'},
  },
  {
    key: 'nextFollowAt',
    type: 'date',
    label: label('Next follow-up', '下次跟进', 'Chăm sóc tiếp theo', 'المتابعة التالية'),
    isBuiltin: true,
  },
  {key: 'companions', type: 'member', label: label('Companions', '陪同人员', 'Người đi cùng', 'فريق الزيارة')},
  {key: 'files', type: 'attachment', label: label('Files', '附件', 'Tệp đính kèm', 'المرفقات')},
])

/** The fields of a follow-up, by the kind of record that it is about. */
export const followupFields: Record<string, FieldDefinition[]> = {customers: fields, leads: fields, opportunities: fields}
