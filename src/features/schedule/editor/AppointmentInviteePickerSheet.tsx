import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {ConfirmPickSheet} from '@/design/picking/ConfirmPickSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getOwnerOptions, withoutInactive} from '@/entity/pickers/userOptionService'
import {matchesName, USER_ROWS} from '@/entity/pickers/userRows'

interface AppointmentInviteePickerSheetProps {
  visible: boolean
  value: readonly string[]
  /** The owner, who needs no invitation. */
  excludeId?: string | null
  title?: string
  onClose: () => void
  onChange: (userIds: string[]) => void
}

export function AppointmentInviteePickerSheet({excludeId, title, onChange, ...sheet}: AppointmentInviteePickerSheetProps) {
  const t = useT()
  const [typed, setTyped] = useState('')
  const colleagues = useLoaded(null, () => getOwnerOptions('customers'), {enabled: sheet.visible, keepData: true})
  return (
    <ConfirmPickSheet
      {...sheet}
      {...USER_ROWS}
      many
      title={title ?? t('appointments.inviteParticipants')}
      items={withoutInactive(colleagues.data ?? []).filter(({id}) => id !== excludeId)}
      loading={colleagues.loading}
      source={colleagues}
      search={{placeholder: t('customerTransfer.searchPlaceholder'), matches: matchesName, start: typed, onType: setTyped}}
      emptyText={t('customerTransfer.noMatch')}
      onConfirm={onChange}
    />
  )
}
