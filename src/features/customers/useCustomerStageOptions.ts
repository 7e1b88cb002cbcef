import {useEffect, useState} from 'react'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {createTenantCache} from '@/core/identity/tenantCache'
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
  identity: string
  options: FieldOption[]
  loading: boolean
}

function startOf(identity: string): Stages {
  const known = stages.get()
  return {identity, options: known ?? [], loading: !known}
}

/** The stages that a customer can be in; none until they are loaded. `retry` asks again after a failed load. */
export function useCustomerStageOptions() {
  const identity = useIdentity()
  const [held, setHeld] = useState(() => startOf(identity))
  const now = held.identity === identity ? held : startOf(identity)
  if (now !== held) setHeld(now)

  const {options, loading} = now
  useEffect(() => {
    if (!loading || !identity) return
    let over = false
    const settle = (options: FieldOption[]) => {
      if (!over) setHeld({identity, options, loading: false})
    }
    fetchCustomerStageOptions().then(settle, () => settle([]))
    return () => {
      over = true
    }
  }, [identity, loading])
  const retry = () => {
    if (!loading) setHeld(startOf(identity))
  }
  return {options, loading, retry}
}
