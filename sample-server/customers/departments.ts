import {label} from '../label'

export const departments = [
  {id: 'dept-sales', parentId: null, name: label('Sales', '销售部', 'Kinh doanh', 'المبيعات')},
  {id: 'dept-showroom', parentId: 'dept-sales', name: label('Showroom', '展厅', 'Showroom', 'المعرض')},
  {id: 'dept-projects', parentId: 'dept-sales', name: label('Projects', '工程部', 'Dự án', 'المشاريع')},
]

/** A department includes those below it. */
export function liesInDepartment(id: string | null | undefined, wanted: string): boolean {
  if (!id) return false
  return id === wanted || liesInDepartment(departments.find(department => department.id === id)?.parentId, wanted)
}
