import {useState} from 'react'

import {useAuthStore} from '@/core/identity/authStore'
import type {TextKey} from '@/core/language/i18n'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {SheetInput} from '@/design/inputs/SheetInput'
import {useFieldChain} from '@/design/inputs/useFieldChain'
import {useSubmit} from '@/design/inputs/useSubmit'
import {useChanged} from '@/design/sheets/useChanged'
import {useOpening} from '@/design/sheets/useOpening'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {changePassword} from './accountService'
import {checkNewPassword, NO_PASSWORDS, PASSWORD_MIN, type PasswordField, type Passwords} from './checkNewPassword'
import {extractAuthMessage} from '@/shell/account/signIn/extractAuthMessage'

const FIELDS: [field: PasswordField, label: TextKey, placeholder: TextKey][] = [
  ['oldPassword', 'changePassword.currentPassword', 'changePassword.currentPlaceholder'],
  ['newPassword', 'changePassword.newPassword', 'changePassword.newPlaceholder'],
  ['confirmPassword', 'changePassword.confirmNewPassword', 'changePassword.confirmPlaceholder'],
]
const FIELD_NAMES = FIELDS.map(([field]) => field)

interface ChangePasswordSheetProps {
  visible: boolean
  onClose: () => void
}

/** Ends in signing out: the person signs in again with the new password. */
export function ChangePasswordSheet({visible, onClose}: ChangePasswordSheetProps) {
  const t = useT()
  const [passwords, setPasswords] = useState<Passwords>(NO_PASSWORDS)
  const [errors, setErrors] = useState<Partial<Record<PasswordField, TextKey>>>({})

  useOpening(visible, () => {
    setPasswords(NO_PASSWORDS)
    setErrors({})
  })

  const changed = useChanged(visible, passwords)
  const [save, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'password.change',
    async store() {
      const found = checkNewPassword(passwords)
      setErrors(found)
      if (Object.keys(found).length > 0) return false
      await changePassword(passwords.oldPassword, passwords.newPassword)
      showToast({message: t('changePassword.success'), kind: 'success'})
      return true
    },
    // Without an answer the old password may still hold: nobody is signed out for that.
    onStored: answered => void (answered && useAuthStore.getState().logout()),
    failure: {
      message(error) {
        // A refusal is about the password only if the session has outlived it.
        const {isAuthenticated} = useAuthStore.getState()
        return isAuthenticated ? extractAuthMessage(error, t('errors.unknown')) : t('errors.unauthorized')
      },
    },
  })

  const chain = useFieldChain(FIELD_NAMES, useSubmit(save))

  return (
    <SaveSheet
      {...sheet}
      changed={changed}
      title={t('changePassword.title')}
      maxHeight="80%"
      onSave={save}
    >
      {FIELDS.map(([field, label, placeholder]) => {
        const error = errors[field]
        return (
          <SheetInput
            key={field}
            label={t(label)}
            placeholder={t(placeholder)}
            value={passwords[field]}
            onChangeText={text => {
              setPasswords(current => ({...current, [field]: text}))
              setErrors(current => ({...current, [field]: undefined}))
            }}
            secureTextEntry
            autoComplete={field === 'oldPassword' ? 'current-password' : 'new-password'}
            editable={!sheet.saving}
            errorText={error && t(error, {min: PASSWORD_MIN})}
            {...chain(field)}
          />
        )
      })}
    </SaveSheet>
  )
}
