import type {RoleRecord, Tenant, TenantFeatures} from '@/core/identity/currentUser'

export const PASSWORD = 'orvix2026'

export interface Workspace extends Tenant {
  slug: string
  timezone: string
  features: TenantFeatures
  /** Set for a company that sends its work to partner companies. */
  providerId: string | null
  /** Registered while the server ran: it has none of the made-up figures of the past. */
  isNew?: boolean
}

interface Role extends RoleRecord {
  id: string
  dataRange: number
}

/** What one person is in one workspace. */
export interface Membership {
  workspaceId: string
  role: Role
  name: string
  /** People of one team are seen by its manager. */
  team?: string
}

export interface Person {
  id: string
  email: string
  password: string
  preferredLanguage: string | null
  memberships: Membership[]
  deletionRequestedAt?: string
}

const green = {
  light: {
    primary: '#2F7D5B',
    primaryHover: '#24634A',
    primaryLight: '#8CC5AB',
    primaryText: '#FFFFFF',
    infoText: '#24634A',
    infoBg: '#E7F3ED',
  },
  dark: {
    primary: '#45A37B',
    primaryHover: '#7CC4A2',
    primaryLight: '#A5D8C0',
    primaryText: '#FFFFFF',
    infoText: '#8CD0B1',
    infoBg: '#17332A',
  },
}

const everyFeature = {
  whatsappInboxEnabled: true,
  salesReportEnabled: true,
  approvalEnabled: true,
  fieldCheckinEnabled: true,
}

const createWorkspaces = (): Workspace[] => [
  {
    id: 'ws-marina',
    slug: 'marina-gulf',
    name: 'Marina Gulf Trading',
    type: 'company',
    timezone: 'Asia/Dubai',
    primaryLanguage: 'en',
    brand: null,
    features: {...everyFeature},
    providerId: null,
  },
  {
    id: 'ws-lotus',
    slug: 'saigon-lotus',
    name: 'Saigon Lotus Home',
    type: 'company',
    timezone: 'Asia/Ho_Chi_Minh',
    primaryLanguage: 'vi',
    brand: {theme: green},
    features: {
      whatsappInboxEnabled: false,
      salesReportEnabled: false,
      approvalEnabled: false,
      fieldCheckinEnabled: true,
    },
    providerId: null,
  },
  {
    id: 'ws-falcon',
    slug: 'falcon-field',
    name: 'Falcon Field Services',
    type: 'provider',
    timezone: 'Asia/Dubai',
    primaryLanguage: 'en',
    brand: null,
    features: {...everyFeature, whatsappInboxEnabled: false},
    providerId: 'provider-falcon',
  },
  {
    id: 'ws-mekong',
    slug: 'mekong-install',
    name: 'Mekong Install Co.',
    type: 'partner',
    timezone: 'Asia/Dubai',
    primaryLanguage: 'en',
    brand: null,
    features: {
      whatsappInboxEnabled: false,
      salesReportEnabled: false,
      approvalEnabled: false,
      fieldCheckinEnabled: false,
    },
    providerId: null,
  },
]

export const administrator: Role = {
  id: 'role-admin',
  name: {en: 'Administrator', zh: '管理员', vi: 'Quản trị viên', ar: 'مدير النظام'},
  isSystem: true,
  dataRange: 2,
  permissions: {},
}

const salesOperations = {
  customers: ['read', 'create', 'update', 'claim', 'release', 'transferOwner'],
  leads: ['read', 'create', 'update', 'claim', 'release', 'transferOwner', 'convert'],
  opportunities: ['read', 'create', 'update'],
  quotes: ['read', 'create', 'update'],
  contracts: ['read', 'create', 'update'],
  orders: ['read', 'create', 'update'],
  tasks: ['read', 'create', 'update', 'delete'],
  revisits: ['read', 'update'],
  dashboard: ['read'],
  kpiAchievement: ['read'],
  checkin: ['read'],
  inbox: ['read', 'reply'],
}

const salesExecutive: Role = {
  id: 'role-sales',
  name: {en: 'Sales executive', zh: '销售专员', vi: 'Nhân viên kinh doanh', ar: 'مندوب مبيعات'},
  dataRange: 0,
  permissions: {operations: salesOperations},
}

const salesManager: Role = {
  id: 'role-sales-manager',
  name: {en: 'Sales manager', zh: '销售经理', vi: 'Trưởng phòng kinh doanh', ar: 'مدير مبيعات'},
  dataRange: 1,
  permissions: {
    operations: {
      ...salesOperations,
      customers: ['*'],
      leads: ['*'],
      opportunities: ['*'],
      quotes: ['*'],
      contracts: ['*'],
      orders: ['*'],
      tags: ['admin'],
      kpiTargets: ['read'],
      approvals: ['manage'],
      inbox: ['read', 'reply', 'assign', 'manage'],
    },
  },
}

const salesTrainee: Role = {
  id: 'role-sales-trainee',
  name: {en: 'Sales trainee', zh: '实习销售', vi: 'Nhân viên kinh doanh tập sự', ar: 'متدرب مبيعات'},
  dataRange: 0,
  permissions: {operations: {customers: ['read'], tasks: ['read']}},
}

const technician: Role = {
  id: 'role-technician',
  name: {en: 'Installation technician', zh: '安装技师', vi: 'Kỹ thuật viên lắp đặt', ar: 'فني تركيب'},
  dataRange: 0,
  permissions: {
    operations: {
      myDispatches: ['read', 'accept', 'reject', 'complete', 'dispute'],
      customers: ['read'],
      tasks: ['read', 'create', 'update'],
    },
  },
}

type Row = [
  id: string,
  email: string,
  language: string | null,
  ...memberships: [workspaceId: string, role: Role, name: string, team?: string][],
]

const rows: Row[] = [
  [
    'u-layla',
    'layla@orvix.demo',
    'en',
    ['ws-marina', salesExecutive, 'Layla Haddad', 'gulf'],
    ['ws-lotus', salesManager, 'Layla H.', 'saigon'],
  ],
  ['u-omar', 'omar@orvix.demo', 'en', ['ws-falcon', administrator, 'Omar Al Nuaimi']],
  ['u-linh', 'linh@orvix.demo', null, ['ws-mekong', technician, 'Phạm Thùy Linh']],
  ['u-wei', 'wei@orvix.demo', 'zh', ['ws-marina', salesManager, '陈伟', 'gulf']],
  ['u-minh', 'minh@orvix.demo', 'vi', ['ws-lotus', salesTrainee, 'Nguyễn Quang Minh', 'saigon']],
  ['u-fatima', 'fatima@orvix.demo', 'ar', ['ws-marina', salesExecutive, 'فاطمة الزعابي', 'gulf']],
  ['u-sara', 'sara@orvix.demo', 'en', ['ws-marina', administrator, 'Sara Whitfield']],
  // Colleagues that own records beside them.
  ['u-khalid', 'khalid@orvix.demo', 'ar', ['ws-marina', salesExecutive, 'Khalid Al Suwaidi', 'projects']],
  ['u-priya', 'priya@orvix.demo', 'en', ['ws-marina', salesExecutive, 'Priya Nair', 'projects']],
  ['u-hoa', 'hoa@orvix.demo', 'vi', ['ws-lotus', administrator, 'Trần Thị Hoa', 'saigon']],
  ['u-yusuf', 'yusuf@orvix.demo', 'en', ['ws-falcon', salesExecutive, 'Yusuf Rahman']],
]

/** They have left and can't sign in. The lists of users still name them, but nothing can be given to them. */
export const formerColleagues = [{id: 'u-tariq', name: 'Tariq Mansour', workspaceId: 'ws-marina'}]

const JOB_FUNCTIONS: Record<string, string> = {
  'u-sara': 'traffic',
  'u-priya': 'traffic',
  'u-hoa': 'traffic',
  'u-omar': 'traffic',
  'u-fatima': 'cs',
  'u-wei': 'cs',
  'u-tariq': 'cs',
}

export const jobFunctionOf = (personId: string) => JOB_FUNCTIONS[personId] ?? 'sales'

const createPeople = (): Person[] =>
  rows.map(([id, email, preferredLanguage, ...memberships]) => ({
    id,
    email,
    password: PASSWORD,
    preferredLanguage,
    memberships: memberships.map(([workspaceId, role, name, team]) => ({workspaceId, role, name, team})),
  }))

export const createCompanies = () => ({workspaces: createWorkspaces(), people: createPeople()})

/** Whether a role allows an action, as the client judges it too. */
export function allows(role: Role, entity: string, action: string): boolean {
  if (role.id === 'role-admin') return true
  const granted = role.permissions?.operations?.[entity] ?? []
  return granted.includes(action) || granted.includes('*')
}
