import {apiClient, type CallOptions} from '@/core/http/apiClient'
import type {Language} from '@/core/language/i18n'

export async function updateProfileName(name: string) {
  await apiClient.put('/users/me', {name})
}

export async function updatePreferredLanguage(preferredLanguage: Language, options?: CallOptions) {
  await apiClient.put('/users/me', {preferredLanguage}, options)
}

export async function changePassword(oldPassword: string, newPassword: string) {
  await apiClient.post('/auth/change-password', {oldPassword, newPassword})
}
