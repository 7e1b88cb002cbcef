import {useEffect, useState} from 'react'
import {useAuthStore} from '@/core/authStore'
import {createTenantCache} from '@/core/tenantCache'
import {getFieldConfig, type FieldOption} from '@/entity/fields/fieldConfigService'

/** For the whole run, but each workspace has stages of its own. */
const stages = createTenantCache<FieldOption[]>(Infinity)

export const fetchCustomerStageOptions = (): Promise<FieldOption[]> =>
  stages.dedupe(async () => {
    const fields = await getFieldConfig('customers')
    const options = fields.find(field => field.key === 'status')?.options
    return Array.isArray(options) ? options : []
  })

interface Stages {
  tenantId: string | undefined
  options: FieldOption[]
  loading: boolean
}

function startOf(tenantId: string | undefined): Stages {
  const known = stages.get()
  return {tenantId, options: known ?? [], loading: !known}
}

/** The stages that a customer can be in; none until they are loaded. */
export function useCustomerStageOptions() {
  const tenantId = useAuthStore(state => state.user?.tenant?.id)
  const [held, setHeld] = useState(() => startOf(tenantId))
  const now = held.tenantId === tenantId ? held : startOf(tenantId)
  if (now !== held) setHeld(now)

  const {options, loading} = now
  useEffect(() => {
    if (!loading || !tenantId) return
    let over = false
    const settle = (options: FieldOption[]) => {
      if (!over) setHeld({tenantId, options, loading: false})
    }
    fetchCustomerStageOptions().then(settle, () => settle([]))
    return () => {
      over = true
    }
  }, [tenantId, loading])
  return {options, loading}
}
