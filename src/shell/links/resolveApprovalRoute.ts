import {pathTo} from '@/core/http/path'

/** The page of the approval request that the server names by its own path; null for any other link. */
export function resolveApprovalRoute(link: string | null | undefined): string | null {
  return pathTo('/approvals', /^\/approvals\/requests\/([\w-]+)/.exec(link ?? '')?.[1])
}
