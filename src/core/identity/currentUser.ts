import type {BrandTheme} from '@/core/device/themeStore'
import {hasId, listIn, withSoundTexts, withTexts} from '@/core/http/listIn'
import type {LocalizedLabel} from '@/core/language/label'

interface RolePermissions {
  operations?: Record<string, string[]>
  menus?: string[]
  /** Older servers list the actions directly under the entity's name. */
  [entity: string]: unknown
}

export interface RoleRecord {
  id?: string
  name?: LocalizedLabel
  isSystem?: boolean
  dataRange?: number
  permissions?: RolePermissions
}

export type UserRole = string | RoleRecord

export interface TenantFeatures {
  whatsappInboxEnabled?: boolean
  salesReportEnabled?: boolean
  approvalEnabled?: boolean
  fieldCheckinEnabled?: boolean
}

export interface Tenant {
  id: string
  name: string
  slug?: string
  type?: string
  timezone?: string
  primaryLanguage?: string
  brand?: {theme?: BrandTheme | null} | null
}

/** The signed-in user as "/auth/me" and every sign-in answer give it; unknown fields are passed through. */
export interface CurrentUser {
  id: string
  name: string
  email: string
  tenantId?: string
  role?: UserRole | null
  preferredLanguage?: string | null
  providerContext?: {providerId?: string | null} | null
  features?: TenantFeatures | null
  tenant?: Tenant | null
}

/** One workspace of the signed-in person. */
export interface TenantMembership {
  tenantId: string
  slug: string
  name: string
  roleName?: LocalizedLabel | null
  userName?: string | null
}

export const userIn = (value: unknown) => (hasId(value) ? withSoundTexts(value as CurrentUser, 'name', 'email') : undefined)

export const membershipsIn = (value: unknown) => listIn(value, withTexts<TenantMembership>('tenantId', 'slug', 'name'))
