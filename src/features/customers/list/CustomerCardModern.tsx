import {formatDate} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import type {CardAction} from '@/entity/card/CardSwipeRow'
import {EntityCardModern, type EntityCardModernProps} from '@/entity/card/EntityCardModern'
import {buildCardFieldRows} from '@/entity/cardFields/cardFields'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import type {CustomerCardData} from './customerCardData'
import {StatusChip} from '@/features/customers/StatusChip'

type CardProps<Action extends CardAction> = EntityCardModernProps<CustomerCardData, Action>

export interface CustomerCardModernProps<Action extends CardAction>
  extends Omit<CardProps<Action>, 'fields' | 'statusSlot' | 'badgeSlot' | 'scoreLabel'> {
  /** The chosen lines, see `useCardFields`. */
  fieldKeys: string[]
  hideStatusTag?: boolean
  statusOptions: readonly FieldOption[]
}

/** A customer in a list. */
export function CustomerCardModern<Action extends CardAction>(props: CustomerCardModernProps<Action>) {
  const {data, fieldKeys, hideStatusTag = false, statusOptions, ...handlers} = props
  const t = useT()
  const language = useLanguage()
  const date = (value?: string | null) => formatDate(value, language)
  const values: Record<string, () => unknown> = {
    company: () => data.company,
    phone: () => data.phone,
    address: () => data.addressText,
    tags: () => data.tags,
    owner: () => data.ownerName,
    email: () => data.email,
    customerNo: () => data.customerNo,
    lastFollowedAt: () => date(data.lastFollowedAt),
    claimedAt: () => date(data.claimedAt),
    createdAt: () => date(data.createdAt),
  }
  return (
    <EntityCardModern
      {...handlers}
      data={{...data, score: data.aiScore}}
      fields={buildCardFieldRows('customers', fieldKeys, key => values[key]?.())}
      statusSlot={!hideStatusTag && <StatusChip status={data.status} statusOptions={statusOptions} />}
      scoreLabel={t('customers.scoreLabel')}
    />
  )
}
