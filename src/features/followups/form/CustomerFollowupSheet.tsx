import {showToast} from '@/core/feedback/toastStore'
import {textIn} from '@/core/http/listIn'
import {useRuntimeText, useT} from '@/core/language/useT'
import {getFieldConfig} from '@/entity/fields/fieldConfigService'
import type {MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getCustomer} from '@/features/customers/customerService'
import {createCustomerFollowup} from '@/features/followups/followupService'
import {OptionInput} from './followupInputs'
import type {FollowupKind} from './followupKind'
import {FollowupSheet} from './FollowupSheet'
import {useFollowupForm, type FollowupSheetProps} from './useFollowupForm'

/** A dispatch or a contract brings a customer there; nobody picks them. */
export const SYSTEM_STAGES = ['order_dispatched', 'won']

const STORED_STAGE = 'industryStage'

const customerFollowup: FollowupKind = {
  entityType: 'customers',
  create: createCustomerFollowup,
  storedStatusKey: STORED_STAGE,
  readStatus: async id => (await getCustomer(id))?.status ?? null,
  OptionInput,
  StatusInput: StageInput,
  texts: {
    createTitle: 'leads.followSheet.title',
    editTitle: 'followupTimeline.editTitle',
    placeholder: 'leads.followSheet.contentPlaceholder',
    required: 'leads.followSheet.fieldRequired',
    created: 'leads.followSheet.submitted',
    updated: 'followupTimeline.updated',
  },
}

export interface CustomerFollowupSheetProps extends FollowupSheetProps {
  customerId?: string | null
  currentStage?: string | null
  extraMetadata?: Record<string, unknown>
}

/** Writes down a contact with a customer, and the stage that the customer is in after it. */
export function CustomerFollowupSheet({customerId, currentStage, ...sheet}: CustomerFollowupSheetProps) {
  const t = useT()
  const {data: stageField} = useLoaded('customers', loadStageField, {enabled: sheet.visible, keepData: true})
  const options = stageField?.options ?? []
  const label = stageField?.label ?? {en: t('customers.pipelineStage')}
  const form = useFollowupForm(customerFollowup, {
    ...sheet,
    entityId: customerId,
    statusRow: {
      fieldOf: configured => ({label, options, isRequired: configured?.isRequired}),
      known: textIn(sheet.followup?.metadata?.[STORED_STAGE]) || currentStage || (options[0]?.value ?? ''),
    },
  })
  return <FollowupSheet form={form} />
}

const loadStageField = async () => (await getFieldConfig('customers')).find(({key}) => key === 'status')

function StageInput(input: MetadataFieldInputProps) {
  const runtimeText = useRuntimeText()
  const explain = (stage: string) =>
    showToast({message: runtimeText(`customers.systemStatusHint.${stage}`, stage), kind: 'info'})
  return <OptionInput {...input} disabledValues={SYSTEM_STAGES} onDisabledPress={explain} />
}
