import {textIn, textOrNull} from '@/core/http/listIn'
import {useT} from '@/core/language/useT'
import {DateTimePickerSheet} from '@/design/dates/DateTimePickerSheet'
import {NumberBox} from '@/design/inputs/NumberBox'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import type {MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'
import {OptionChips} from '@/entity/fields/OptionChips'
import {FormFields, type FieldLook} from '@/entity/form/FormFields'
import {CustomerChoiceField} from './CustomerChoiceField'
import type {CustomerChoice} from './OpportunityCustomerPickerSheet'
import {useOpportunityForm, type OpportunityFormOptions} from './useOpportunityForm'

/** Creates or edits an opportunity. Once it exists, neither its customer nor its stage is changed here. */
export function OpportunityEditSheet(options: OpportunityFormOptions) {
  const t = useT()
  const form = useOpportunityForm(options)
  const {sheet, registerField} = form
  const editing = Boolean(options.opportunityId)
  const looks: Record<string, FieldLook> = {
    customer: {Input: editing ? FixedCustomerInput : CustomerInput},
    name: {placeholder: t('opportunities.edit.namePlaceholder')},
    stage: editing ? {readOnlyText: form.stageText, hint: t('opportunities.edit.stageEditHint')} : {Input: OptionChips},
    amount: {Input: AmountInput},
    expectedCloseAt: {Input: ExpectedCloseInput},
    contractNo: {placeholder: t('opportunities.edit.contractNoPlaceholder')},
    oppNo: {readOnlyText: form.oppNo || t('common.autoGenerate')},
  }
  return (
    <SaveSheet
      {...sheet}
      title={t(editing ? 'opportunities.edit.title' : 'opportunities.edit.createTitle')}
      maxHeight="90%"
    >
      <FormFields
        form={form}
        disabled={sheet.saving}
        registerField={registerField}
        lookOf={({key}) => ({quietLabel: true, ...looks[key]})}
      />
    </SaveSheet>
  )
}

function CustomerInput({value, onChange, error, disabled, fixed}: MetadataFieldInputProps & {fixed?: boolean}) {
  return <CustomerChoiceField value={value as CustomerChoice | null} errorText={error} {...{onChange, disabled, fixed}} />
}

const FixedCustomerInput = (input: MetadataFieldInputProps) => <CustomerInput {...input} fixed />

function AmountInput({value, onChange, error, disabled}: MetadataFieldInputProps) {
  const t = useT()
  return (
    <NumberBox
      accessibilityLabel={t('opportunities.field.amount')}
      placeholder={t('opportunities.edit.amountPlaceholder')}
      keyboardType="decimal-pad"
      value={typeof value === 'number' ? value : textIn(value)}
      onChange={(number, text) => onChange(number ?? text)}
      errorText={error}
      disabled={disabled}
    />
  )
}

function ExpectedCloseInput({value, onChange}: MetadataFieldInputProps) {
  const label = useT()('opportunities.field.expectedClose')
  return <DateTimePickerSheet label={label} value={textOrNull(value) ?? ''} onChange={onChange} />
}
