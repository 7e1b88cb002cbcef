import {useEffect, useState} from 'react'
import {isText} from '@/core/http/listIn'
import {useAuthStore} from '@/core/identity/authStore'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {Metadata} from '@/features/customers/customerMetadata'
import {checkCustomerDuplicate, type CustomerRecord, type DuplicateQuery} from '@/features/customers/customerService'

const PAUSE_MS = 500

export interface DuplicateMatch {
  customer: CustomerRecord
  relation: 'mine' | 'others' | 'pool'
}

/**
 * Who else has the phone or the e-mail of a form, asked when the typing pauses. A match stays until the next answer,
 * or until both are empty, as they are in a form that is closed or loading.
 */
export function useDuplicateCheck(metadata: Metadata, excludeId: string | null) {
  const userId = useAuthStore(state => state.user?.id)
  const phone = asTyped(metadata.phone)
  const email = asTyped(metadata.email)
  // With its round, the same question is asked again after a check that failed.
  const [asked, setAsked] = useState<(DuplicateQuery & {round: number}) | null>(null)
  if (asked && !phone && !email) setAsked(null)

  useEffect(() => {
    if (!phone && !email) return
    const ask = () => setAsked(before => ({phone, email, excludeId, round: (before?.round ?? 0) + 1}))
    const timer = setTimeout(ask, PAUSE_MS)
    return () => clearTimeout(timer)
  }, [phone, email, excludeId])

  const enabled = asked !== null
  const {data: customer, loading} = useLoaded(asked, () => firstMatch(asked ?? {}), {enabled, keepData: enabled})
  const duplicate: DuplicateMatch | null = customer ? {customer, relation: relationOf(customer, userId)} : null
  return {duplicate, checking: loading}
}

/** An import may have stored a phone as a number. */
const asTyped = (value: unknown) => (isText(value) || typeof value === 'number' ? String(value) : '')

/** A check that fails stops nobody: the server refuses a duplicate itself. */
const firstMatch = (query: DuplicateQuery) =>
  checkCustomerDuplicate(query).then(
    ({customers}) => customers[0],
    () => undefined,
  )

function relationOf({owner, ownerId}: CustomerRecord, userId: string | undefined): DuplicateMatch['relation'] {
  const id = owner?.id ?? ownerId
  if (!id) return 'pool'
  return id === userId ? 'mine' : 'others'
}
