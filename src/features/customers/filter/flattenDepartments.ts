import {getLabel} from '@/core/language/getLabel'
import type {PublicSeaDepartment} from '@/features/customers/publicSeaService'

interface DepartmentRow {
  id: string
  label: string
  depth: number
}

/** The tree from top to bottom, each department once. One whose parent isn't listed is a root; a closed cycle has none. */
export function flattenDepartments(departments: PublicSeaDepartment[], language: string): DepartmentRow[] {
  const listed = new Set(departments.map(({id}) => id))
  const visited = new Set<string>()

  function rowsFrom({id, name}: PublicSeaDepartment, depth: number): DepartmentRow[] {
    if (visited.has(id)) return []
    visited.add(id)
    const below = departments.filter(({parentId}) => parentId === id).flatMap(child => rowsFrom(child, depth + 1))
    return [{id, label: getLabel(name, language) || id, depth}, ...below]
  }

  return departments.filter(({parentId}) => !parentId || !listed.has(parentId)).flatMap(root => rowsFrom(root, 0))
}
