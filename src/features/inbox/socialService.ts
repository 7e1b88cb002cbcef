import {apiClient} from '@/core/http/apiClient'
import {path} from '@/core/http/path'
import {unwrap} from './unwrap'
import type {ClaimAnswer} from './whatsappService'

export async function claimSocialConversation(id: string) {
  return unwrap(await apiClient.post<ClaimAnswer>(path`/social/conversations/${id}/claim`, {}, {_silent: true}))
}

export async function transferSocialConversation(id: string, targetUserId: string) {
  unwrap(await apiClient.post(path`/social/conversations/${id}/transfer`, {targetUserId}))
}

export async function releaseSocialConversation(id: string) {
  unwrap(await apiClient.post(path`/social/conversations/${id}/release`, {}))
}
