import type {ComponentType} from 'react'

import type {CurrentUser} from '@/core/identity/currentUser'

/** What a crash-report service has to offer. */
interface CrashReporter {
  wrap: <Props extends object>(root: ComponentType<Props>) => ComponentType<Props>
  setUser: (user: {id: string} | null) => void
  setTag: (name: string, value: string) => void
  captureException: (error: unknown, details?: {extra: unknown}) => void
}

const SECRETS = ['password', 'token', 'secret', 'accesstoken', 'refreshtoken', 'authorization', 'cookie']
const MAX_DEPTH = 6

/** None is connected: until one is, every function here does nothing. */
let reporter: CrashReporter | undefined

export function initCrashReporter(service?: CrashReporter) {
  reporter = service
}

export const withCrashReports = <Props extends object>(root: ComponentType<Props>) => reporter?.wrap(root) ?? root

export function setCrashReportUser({id, tenantId}: Pick<CurrentUser, 'id' | 'tenantId'>) {
  reporter?.setUser({id: String(id)})
  if (tenantId) reporter?.setTag('tenant_id', String(tenantId))
}

export const clearCrashReportUser = () => reporter?.setUser(null)

export const reportMobileException = (error: unknown, extras?: Record<string, unknown>) =>
  reporter?.captureException(error, extras && {extra: withoutSecrets(extras)})

/** What lies deeper than six levels is left out, as it can't be vouched for. */
function withoutSecrets(value: unknown, depth = 0): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (depth >= MAX_DEPTH) return '[Filtered]'
  if (Array.isArray(value)) return value.map(item => withoutSecrets(item, depth + 1))
  const cleaned = Object.entries(value).map(([key, item]) => [
    key,
    SECRETS.includes(key.toLowerCase()) ? '[Filtered]' : withoutSecrets(item, depth + 1),
  ])
  return Object.fromEntries(cleaned)
}
