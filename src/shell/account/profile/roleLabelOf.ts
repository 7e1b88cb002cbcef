import type {UserRole} from '@/core/identity/currentUser'
import {getLabel} from '@/core/language/getLabel'
import type {Language} from '@/core/language/i18n'

export function roleLabelOf(role: UserRole | null | undefined, language: Language): string | null {
  const name = typeof role === 'object' ? role?.name : role
  return getLabel(name, language) || null
}
