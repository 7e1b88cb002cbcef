import type {PublicSeaDepartment} from '@/features/customers/publicSeaService'

const DEFAULT_DEPARTMENT_NAMES = ['销售部', 'sales']

function isSales({name}: PublicSeaDepartment) {
  const names = typeof name === 'string' ? [name] : [name?.zh, name?.en]
  return names.some(text => typeof text === 'string' && DEFAULT_DEPARTMENT_NAMES.includes(text.trim().toLowerCase()))
}

/** The workspace's default if it still exists, else the sales department. */
export function pickDefaultPublicSeaDepartment(departments: PublicSeaDepartment[], defaultDeptId?: string | null) {
  return (departments.find(({id}) => id === defaultDeptId) ?? departments.find(isSales))?.id
}
