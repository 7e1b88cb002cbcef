import {useState} from 'react'

import {useAuthStore} from '@/core/identity/authStore'
import type {TenantMembership} from '@/core/identity/currentUser'
import {useAction} from '@/core/feedback/useAction'
import {useSubmit} from '@/design/inputs/useSubmit'
import {useFailure} from './useFailure'

interface WorkspaceChoice {
  tenants: TenantMembership[]
  selectToken: string
}

/** The sign-in under way: first the form, then, for people with several workspaces, the choice of one. */
export function useSignIn() {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [choice, setChoice] = useState<WorkspaceChoice | null>(null)
  const [message, setFailure] = useFailure()

  const [login, loggingIn] = useAction('auth.login', async () => {
    setFailure(null)
    try {
      const outcome = await useAuthStore.getState().login(email.trim(), password)
      if (outcome.kind === 'needSelectTenant') setChoice(outcome)
    } catch (error) {
      setFailure({error, text: 'auth.errors.loginFailed'})
    }
  })

  const [enterWorkspace, entering] = useAction('auth.selectTenant', async (slug: string) => {
    if (!choice) return
    setFailure(null)
    try {
      await useAuthStore.getState().selectTenant(email.trim(), slug, choice.selectToken)
    } catch (error) {
      setFailure({error, text: 'auth.errors.selectTenantFailed'})
      setChoice(null)
    }
  })

  const submit = useSubmit(() => {
    if (email.trim() && password) void login()
    else setFailure({text: 'auth.validation.missingCredentials'})
  })

  return {
    email,
    setEmail,
    password,
    setPassword,
    tenants: choice?.tenants ?? null,
    busy: loggingIn || entering,
    message,
    clearMessage: () => setFailure(null),
    submit,
    enterWorkspace,
    leaveChoice() {
      setChoice(null)
      setPassword('')
      setFailure(null)
    },
  }
}

export type SignIn = ReturnType<typeof useSignIn>
