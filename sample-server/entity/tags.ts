import {label, type Label} from '../label'

export interface Tag {
  id: string
  name: string | Label
  color?: string
  group?: Label
  /** The kinds of records that it is offered for; all, unless told. */
  scopes?: readonly string[]
}

const interest = label('Interest', '意向', 'Mức độ quan tâm', 'مستوى الاهتمام')

export const tags = [
  {id: 'tag-vip', name: 'VIP', color: '#C0392B'},
  {
    id: 'tag-warm',
    name: label('Ready to buy', '意向强烈', 'Sắp mua', 'جاهز للشراء'),
    color: '#E67E22',
    group: interest,
  },
  {
    id: 'tag-later',
    name: label('Next year', '明年再谈', 'Sang năm', 'العام القادم'),
    color: '#7F8C8D',
    group: interest,
  },
  {id: 'tag-referral', name: label('Referral', '转介绍', 'Được giới thiệu', 'توصية'), color: '#2E86C1'},
  {id: 'tag-showroom', name: label('Visited showroom', '到过展厅', 'Đã xem showroom', 'زيارة المعرض'), color: '#27AE60'},
  {
    id: 'tag-designer',
    name: label('Has a designer', '有设计师', 'Đã có nhà thiết kế', 'مع مصمم'),
    scopes: ['customers', 'leads', 'opportunities'],
  },
] as const satisfies readonly Tag[]
