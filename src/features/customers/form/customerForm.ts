import {useAuthStore} from '@/core/identity/authStore'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {giveAway} from '@/entity/form/giveAway'
import type {RecordDraft, RecordFormKind} from '@/entity/form/recordFormKind'
import {hasNoValue} from '@/entity/form/useFieldForm'
import {
  createCustomer,
  getCustomer,
  updateCustomer,
  updateCustomerGeocode,
  type CustomerRecord,
} from '@/features/customers/customerService'
import {SYSTEM_STAGES} from '@/features/followups/form/CustomerFollowupSheet'

const CUSTOMER_TOP_LEVEL_KEYS = ['customerNo', 'status', 'businessType', 'projectType'] as const
const CUSTOMER_FORM_EXCLUDED_KEYS = ['createdAt', 'lastFollowedAt', 'owner', 'creator', 'latestFollowup', 'leadNo', 'address']
const FIRST_STAGE = 'chuxiang'

/** A workspace with stages of its own begins at the first that is neither an end nor set by the system. */
function firstStageOf(fields: readonly FieldConfig[]) {
  const stages = fields.find(({key}) => key === 'status')?.options ?? []
  if (stages.some(({value}) => value === FIRST_STAGE)) return FIRST_STAGE
  return stages.find(({value, isTerminal}) => !isTerminal && !SYSTEM_STAGES.includes(value))?.value ?? FIRST_STAGE
}

/** `owner` is the owner's id, under the key by which other fields depend on it. */
type CustomerTop = Record<'customerNo' | 'status' | 'projectType' | 'owner', string> & {businessType: string[]}

const sharedInput = ({top, metadata}: RecordDraft<CustomerTop>) => ({
  metadata,
  businessType: top.businessType.length > 0 ? top.businessType : null,
  projectType: top.projectType || null,
})

export const customerForm: RecordFormKind<CustomerRecord, CustomerTop> = {
  entity: 'customers',
  topKeys: CUSTOMER_TOP_LEVEL_KEYS,
  numberKey: 'customerNo',
  // The stage changes through follow-ups.
  keysFixedInEdit: ['status'],
  hiddenKeys: CUSTOMER_FORM_EXCLUDED_KEYS,
  hiddenTypes: ['computed'],
  topOf: (customer, fields) => ({
    customerNo: customer?.customerNo ?? '',
    status: customer ? (customer.status ?? '') : firstStageOf(fields),
    businessType: Array.isArray(customer?.businessType) ? customer.businessType : [],
    projectType: customer?.projectType ?? '',
    owner: (customer ? customer.ownerId : useAuthStore.getState().user?.id) ?? '',
  }),
  get: getCustomer,
  create: (draft, position) =>
    createCustomer({
      ...sharedInput(draft),
      status: draft.top.status || undefined,
      ownerId: draft.top.owner || undefined,
      ...position,
    }),
  update(id, draft, loaded) {
    const input = {...sharedInput(draft), ownerId: draft.top.owner || null, version: loaded.version}
    const send = () => updateCustomer(id, input, {_silent: [409]})
    return input.ownerId === loaded.ownerId ? send() : giveAway({id, ...input}, send, getCustomer)
  },
  updateGeocode: updateCustomerGeocode,
  objectionToNew: ({metadata: {name, phone, email}}) =>
    [name, phone, email].every(hasNoValue) ? 'customers.minimumOneFieldRequired' : null,
  texts: {
    createTitle: 'customers.addCustomer',
    editTitle: 'customerEdit.title',
    loadFailed: 'customers.loadFailed',
    created: 'customerEdit.saveSuccess',
    updated: 'customerEdit.saveSuccess',
  },
}
