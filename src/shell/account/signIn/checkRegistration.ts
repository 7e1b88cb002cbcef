import type {TextKey} from '@/core/language/i18n'

export const NO_ENTRIES = {tenantName: '', name: '', email: '', code: '', password: ''}
export type Registration = typeof NO_ENTRIES
export type RegistrationField = keyof Registration

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim())

const RULES: Record<RegistrationField, [holds: (text: string) => boolean, message: TextKey]> = {
  tenantName: [text => text.trim() !== '', 'auth.signup.tenantNameRequired'],
  name: [text => text.trim() !== '', 'auth.signup.nameRequired'],
  email: [isEmail, 'auth.signup.emailInvalid'],
  code: [text => /^\d{6}$/.test(text.trim()), 'auth.signup.codeInvalid'],
  // As typed: spaces belong to a password.
  password: [text => /^(?=.*[A-Za-z])(?=.*\d).{8,}$/.test(text), 'auth.signup.passwordPolicy'],
}

/** What is wrong with which field. */
export function checkRegistration(entries: Registration) {
  const errors: Partial<Record<RegistrationField, TextKey>> = {}
  for (const field of Object.keys(RULES) as RegistrationField[]) {
    const [holds, message] = RULES[field]
    if (!holds(entries[field])) errors[field] = message
  }
  return errors
}
