import type {TextKey} from '@/core/language/i18n'

export const PASSWORD_MIN = 8

export const NO_PASSWORDS = {oldPassword: '', newPassword: '', confirmPassword: ''}
export type Passwords = typeof NO_PASSWORDS
export type PasswordField = keyof Passwords

/** What is wrong with which field. Spaces count: a password is taken as typed. */
export function checkNewPassword({oldPassword, newPassword, confirmPassword}: Passwords) {
  const errors: Partial<Record<PasswordField, TextKey>> = {}
  if (!oldPassword) errors.oldPassword = 'changePassword.currentRequired'
  if (!newPassword) errors.newPassword = 'changePassword.newRequired'
  else if (newPassword.length < PASSWORD_MIN) errors.newPassword = 'changePassword.newTooShort'
  if (!confirmPassword) errors.confirmPassword = 'changePassword.confirmRequired'
  else if (confirmPassword !== newPassword) errors.confirmPassword = 'changePassword.mismatch'
  return errors
}
