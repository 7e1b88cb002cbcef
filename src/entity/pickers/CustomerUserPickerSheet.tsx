import {useT} from '@/core/language/useT'
import {ConfirmPickSheet} from '@/design/picking/ConfirmPickSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getOwnerOptions, withoutInactive, type UserOption} from './userOptionService'
import {matchesName, USER_ROWS} from './userRows'

interface CustomerUserPickerSheetProps {
  visible: boolean
  value: string | null
  title?: string
  onClose: () => void
  onChange: (userId: string | null) => void
  /** For a form that shows the name of whom it was given. */
  onPicked?: (user: UserOption) => void
}

/** The owner of a record. Whatever the record is, those are offered who may own customers. */
export function CustomerUserPickerSheet({value, title, onChange, onPicked, ...sheet}: CustomerUserPickerSheetProps) {
  const t = useT()
  const owners = useLoaded(null, () => getOwnerOptions('customers'), {enabled: sheet.visible, keepData: true})
  return (
    <ConfirmPickSheet
      {...sheet}
      {...USER_ROWS}
      title={title ?? t('customers.selectUser')}
      items={withoutInactive(owners.data ?? [])}
      loading={owners.loading}
      source={owners}
      search={{placeholder: t('customerTransfer.searchPlaceholder'), matches: matchesName}}
      emptyText={t('customerTransfer.noMatch')}
      value={value ? [value] : []}
      onConfirm={([userId]) => {
        const user = owners.data?.find(({id}) => id === userId)
        if (user) onPicked?.(user)
        onChange(userId ?? null)
      }}
    />
  )
}
