import {useEffect, useEffectEvent, useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {useLanguage, useT} from '@/core/language/useT'
import {useOpening} from '@/design/sheets/useOpening'
import {labelText} from '@/entity/fields/labelText'
import type {MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'
import {FollowupChipRow} from '@/features/followups/form/FollowupChipRow'
import type {FollowupKind} from '@/features/followups/form/followupKind'
import {FollowupSheet} from '@/features/followups/form/FollowupSheet'
import {useFollowupForm, type FollowupForm, type FollowupSheetProps} from '@/features/followups/form/useFollowupForm'
import {createLeadFollowup, getLead} from '@/features/leads/leadService'
import {FOLLOWUP_RESULT_SUGGESTED_STATUS, isTerminalLeadStatus} from '@/features/leads/status/leadStatus'
import {AiSuggestButton} from './AiSuggestButton'
import {AiSuggestionCard} from './AiSuggestionCard'
import {useAiSuggestion} from './useAiSuggestion'

const leadFollowup: FollowupKind = {
  entityType: 'leads',
  create: createLeadFollowup,
  readStatus: async id => (await getLead(id))?.status ?? null,
  OptionInput: FollowupChipRow,
  texts: {
    createTitle: 'leads.followSheet.title',
    editTitle: 'leads.followSheet.title',
    placeholder: 'leads.followSheet.contentPlaceholder',
    required: 'leads.followSheet.fieldRequired',
    created: 'leads.followSheet.submitted',
    updated: 'leads.followSheet.submitted',
  },
}

export interface LeadFollowupSheetProps extends FollowupSheetProps {
  leadId?: string | null
  leadStatus?: string | null
}

/** Writes down a contact with a lead, and the status that the lead is in after it. */
export function LeadFollowupSheet({leadId, leadStatus, ...sheet}: LeadFollowupSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const locked = isTerminalLeadStatus(leadStatus)
  const opening = sheet.visible && `${leadId}/${sheet.followup?.id}/${leadStatus}`
  const ai = useAiSuggestion(opening, leadId, leadStatus)
  const form = useFollowupForm(leadFollowup, {
    ...sheet,
    entityId: leadId,
    statusRow: {
      fieldOf: field =>
        field
          ? {
              label: {en: labelText(field.label, lang) || t('leads.filter.status')},
              options: field.options,
              isRequired: field.isRequired && !locked,
            }
          : null,
      known: leadStatus ?? '',
      locked,
    },
    questionBefore: ({status}) =>
      isTerminalLeadStatus(status)
        ? {
            title: t('leads.followSheet.terminalConfirmTitle'),
            body: t('leads.followSheet.terminalConfirmBody'),
            confirmText: t('common.confirm'),
          }
        : null,
    onStored: ai.clear,
  })
  const onChange = useSuggestedStatus(form, opening, locked)

  const withAi = {
    aside: <AiSuggestButton busy={ai.requesting} disabled={form.sheet.saving} onPress={() => ai.requestAiSuggest(form.own.content)} />,
    below: ai.suggestion && (
      <AiSuggestionCard
        suggestion={ai.suggestion}
        resultOptions={form.optionsOf('result')}
        adopted={ai.adopted}
        disabled={form.sheet.saving}
        onAdopt={(key, value) => {
          onChange(key, value)
          ai.markAdopted(key)
        }}
      />
    ),
  }
  return (
    <FollowupSheet
      form={{...form, onChange}}
      ownLooks={{status: {Input: locked ? LockedStatusChips : StatusChips}, content: sheet.followup ? {} : withAi}}
    />
  )
}

/** Lets a result that is chosen here choose the status, until one is picked by hand; gives the `onChange` that notices both. */
function useSuggestedStatus(form: FollowupForm, opening: string | false, locked: boolean): FollowupForm['onChange'] {
  const t = useT()
  const [chosen, setChosen] = useState<'result' | 'status' | null>(null)
  useOpening(opening, () => {
    setChosen(null)
    form.onChange('status', '')
  })

  const suggested = form.optionsOf('status').find(({value}) => value === FOLLOWUP_RESULT_SUGGESTED_STATUS[form.own.result])
  const due = opening && chosen === 'result' && !locked && suggested?.value !== form.own.status ? suggested?.value : undefined
  const choose = useEffectEvent((status: string) => {
    form.onChange('status', status)
    showToast({message: t('leads.followSheet.statusAutoPicked'), kind: 'info'})
  })
  useEffect(() => {
    if (due) choose(due)
  }, [due])

  return (key, value) => {
    if (key === 'status') setChosen(key)
    if (key === 'result') setChosen(before => before ?? key)
    form.onChange(key, value)
  }
}

function StatusChips(input: MetadataFieldInputProps) {
  const message = useT()('leads.followSheet.statusUseConvertHint')
  const explain = () => showToast({message, kind: 'info'})
  return <FollowupChipRow {...input} isDisabled={status => status === 'converted'} onDisabledPress={explain} />
}

function LockedStatusChips(input: MetadataFieldInputProps) {
  const message = useT()('leads.followSheet.statusLockedHint')
  return <FollowupChipRow {...input} isDisabled={() => true} onDisabledPress={() => showToast({message, kind: 'info'})} />
}
