/*
 * Defines the extra fields of quotes, contracts and orders, each with a key, a type and a label in
 * English, Chinese, Vietnamese and Arabic, passed through `inOrder` kind by kind.
 */
import {inOrder, option} from '../entity/fieldDefinitions'
import {label} from '../label'

/**
 * The condition on `gatePass` names another field and one of its options by key, so renaming
 * `delivery` or `site` means changing it there too.
 */
export const salesFields = {
  quotes: inOrder([
    {key: 'project', type: 'text', label: label('Project', '项目', 'Dự án', 'المشروع')},
    {key: 'leadTime', type: 'number', label: label('Lead time (weeks)', '交期（周）', 'Thời gian giao hàng (tuần)', 'مدة التوريد (بالأسابيع)')},
  ]),
  contracts: inOrder([
    {key: 'paymentTerms', type: 'text', label: label('Payment terms', '付款条件', 'Điều khoản thanh toán', 'شروط الدفع'), isRequired: true},
    {key: 'warranty', type: 'number', label: label('Warranty (years)', '质保（年）', 'Bảo hành (năm)', 'الضمان (بالسنوات)')},
  ]),
  orders: inOrder([
    {
      key: 'delivery',
      type: 'select',
      label: label('Delivery', '交付方式', 'Hình thức giao hàng', 'طريقة التسليم'),
      options: [
        option('site', 'To the site', '送货上门', 'Giao tận nơi', 'توصيل إلى الموقع'),
        option('pickup', 'Collected', '自提', 'Tự đến lấy', 'استلام من المعرض'),
      ],
    },
    {
      key: 'gatePass',
      type: 'text',
      label: label('Gate pass', '门禁通行证', 'Giấy vào cổng', 'تصريح الدخول'),
      visibilityCondition: {fieldKey: 'delivery', value: 'site'},
    },
  ]),
}

/**
 * Keyed like the one required field of contracts, and has to follow if that key changes.
 */
export const USUAL_TERMS = {paymentTerms: '50 % on signing, 50 % on delivery'}
