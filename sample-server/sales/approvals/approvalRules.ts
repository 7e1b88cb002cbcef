import {label, type Label} from '../../label'

export type ApprovalEntity = 'contracts' | 'payments'

export interface Level {
  name: Label
  mode: 'anyone' | 'everyone'
  approverIds: string[]
}

export interface Rule {
  entityType: ApprovalEntity
  /** The least amount that it holds for. */
  from: number
  name: Label
  levels: Level[]
}

export const TIMEOUT_HOURS = 48

const SALES: Level = {
  name: label('Sales review', '销售审批', 'Kinh doanh duyệt', 'قسم المبيعات'),
  mode: 'anyone',
  approverIds: ['u-wei', 'u-sara', 'u-layla'],
}
const FINANCE: Level = {
  name: label('Finance', '财务', 'Tài chính', 'المالية'),
  mode: 'everyone',
  approverIds: ['u-sara', 'u-priya'],
}
const BOARD: Level = {name: label('Board', '董事会', 'Hội đồng quản trị', 'مجلس الإدارة'), mode: 'anyone', approverIds: []}

/** Marina Gulf's, the highest first. No other workspace has any. */
const RULES: Rule[] = [
  {
    entityType: 'contracts',
    from: 1_000_000,
    name: label('Board contracts', '董事会审批合同', 'Hợp đồng cần HĐQT duyệt', 'عقود بموافقة مجلس الإدارة'),
    levels: [BOARD],
  },
  {
    entityType: 'contracts',
    from: 400_000,
    name: label('Major contracts', '重大合同', 'Hợp đồng rất lớn', 'العقود الضخمة'),
    levels: [SALES, FINANCE],
  },
  {
    entityType: 'contracts',
    from: 50_000,
    name: label('Large contracts', '大额合同', 'Hợp đồng lớn', 'العقود الكبيرة'),
    levels: [SALES],
  },
  {
    entityType: 'payments',
    from: 100_000,
    name: label('Major payments', '重大回款', 'Khoản thanh toán rất lớn', 'الدفعات الضخمة'),
    levels: [SALES, FINANCE],
  },
  {
    entityType: 'payments',
    from: 10_000,
    name: label('Large payments', '大额回款', 'Khoản thanh toán lớn', 'الدفعات الكبيرة'),
    levels: [SALES],
  },
]

export const ruleFor = (workspaceId: string, entityType: ApprovalEntity, amount: number | null) =>
  workspaceId === 'ws-marina' ? RULES.find(rule => rule.entityType === entityType && (amount ?? 0) >= rule.from) : undefined

/** Nobody approves what they have submitted themselves. */
export const levelsFor = ({levels}: Rule, submitterId: string): Level[] =>
  levels.map(level => ({...level, approverIds: level.approverIds.filter(id => id !== submitterId)}))

export const lacksApprover = (levels: Level[]) => levels.some(({approverIds}) => approverIds.length === 0)
