import type {TextKey} from '@/core/language/i18n'
import {isNoNumber} from '@/design/inputs/readNumber'
import type {FieldConfig, FieldOption} from '@/entity/fields/fieldConfigService'
import {matchesExactly} from '@/entity/form/matchesVisibility'
import type {FormRules} from '@/entity/form/useFieldForm'

/** What every workspace's form begins with, each with its name. */
const FIXED_FIELDS: Record<string, TextKey> = {
  customer: 'opportunities.field.customer',
  name: 'opportunities.field.name',
  stage: 'opportunities.field.stage',
  amount: 'opportunities.field.amount',
  expectedCloseAt: 'opportunities.field.expectedClose',
  contractNo: 'opportunities.field.contractNo',
  oppNo: 'opportunities.field.oppNo',
}

export const FIXED_KEYS = Object.keys(FIXED_FIELDS)

const SYSTEM_KEYS = [
  ...['customerName', 'customerPhone', 'customerId', 'owner', 'creator'],
  ...['createdAt', 'updatedAt', 'lastFollowedAt', 'closedAmount', 'closedAt'],
]

export const OPPORTUNITY_FORM_RULES: FormRules = {
  topKeys: FIXED_KEYS,
  offers: ({key, type}) => !SYSTEM_KEYS.includes(key) && type !== 'channelAccount' && type !== 'computed',
  // Also a condition on the amount names it as a text.
  matches: (condition, values) => matchesExactly(condition, {...values, amount: String(values.amount ?? '')}),
  objectionTo: (value, {key}) => (key === 'amount' && isNoNumber(value) ? 'opportunities.edit.amountInvalid' : null),
}

/** The fixed fields, whatever the workspace says of them, and then its own. One that exists may lack its customer. */
export function opportunityFields(
  configured: readonly FieldConfig[],
  stages: FieldOption[],
  isNew: boolean,
  t: (key: TextKey) => string,
) {
  const fixed = Object.entries(FIXED_FIELDS).map(
    ([key, label]): FieldConfig => ({
      key,
      type: 'text',
      label: {en: t(label)},
      isRequired: key === 'name' || (key === 'customer' && isNew),
      sortOrder: Number.MIN_SAFE_INTEGER,
      ...(key === 'stage' && {type: 'select', options: stages}),
    }),
  )
  return [...fixed, ...configured.filter(({key}) => !FIXED_KEYS.includes(key))]
}
