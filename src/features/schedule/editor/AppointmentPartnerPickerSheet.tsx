import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {ConfirmPickSheet} from '@/design/picking/ConfirmPickSheet'
import {containsTyped} from '@/design/picking/containsTyped'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listActivePartnerships, partnershipDisplayName} from '@/features/dispatch/partnershipService'
import type {LinkedRecord} from './appointmentDraft'

interface AppointmentPartnerPickerSheetProps {
  visible: boolean
  providerId: string | null
  value: string | null
  onClose: () => void
  onChange: (partner: LinkedRecord | null) => void
}

export function AppointmentPartnerPickerSheet({providerId, value, onChange, ...sheet}: AppointmentPartnerPickerSheetProps) {
  const t = useT()
  const [typed, setTyped] = useState('')
  const {data, loading, error, reload} = useLoaded(providerId, () => listActivePartnerships(providerId ?? ''), {
    enabled: sheet.visible && providerId !== null,
    keepData: true,
  })
  const partners = loading || error ? undefined : data?.map(each => ({id: each.id, name: partnershipDisplayName(each)}))

  function confirm([chosen]: string[]) {
    // Without the list nobody can tell that the partner is no longer active: it stays.
    if (chosen && !partners) return
    onChange(partners?.find(({id}) => id === chosen) ?? null)
  }

  return (
    <ConfirmPickSheet
      {...sheet}
      title={t('schedule.partnerPicker.title')}
      items={partners ?? []}
      keyOf={({id}) => id}
      rowOf={({name}) => ({label: name})}
      look="filled"
      loading={loading}
      source={{error, reload}}
      search={{
        placeholder: t('schedule.partnerPicker.searchPlaceholder'),
        matches: ({name}, text) => containsTyped([name], text),
        start: typed,
        onType: setTyped,
      }}
      emptyText={t('schedule.partnerPicker.empty')}
      value={value ? [value] : []}
      onConfirm={confirm}
    />
  )
}
