import type {UserRole} from '@/core/currentUser'
import {getLabel} from '@/core/getLabel'
import type {Language} from '@/core/i18n'

export function roleLabelOf(role: UserRole | null | undefined, language: Language): string | null {
  const name = typeof role === 'object' ? role?.name : role
  return getLabel(name, language) || null
}
