import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'

interface ShareLink {
  /** Opens without signing in. */
  url?: string | null
}

export async function generateShareToken(entityId: string, entityType = 'customer') {
  return answerData<ShareLink>(await apiClient.post('/share/generate', {entityType, entityId}))
}
