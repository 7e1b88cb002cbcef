import {useState} from 'react'

import {useAuthStore} from '@/core/authStore'
import type {TenantMembership} from '@/core/currentUser'
import type {TextKey} from '@/core/i18n'
import {useAction} from '@/core/useAction'
import {useT} from '@/core/useT'
import {extractAuthMessage} from './extractAuthMessage'

interface WorkspaceChoice {
  tenants: TenantMembership[]
  selectToken: string
}

/** What went wrong, in words that follow a change of language as far as they are ours. */
interface Failure {
  error?: unknown
  text: TextKey
}

/** The sign-in under way: first the form, then, for people with several workspaces, the choice of one. */
export function useSignIn() {
  const t = useT()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [choice, setChoice] = useState<WorkspaceChoice | null>(null)
  const [failure, setFailure] = useState<Failure | null>(null)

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

  return {
    email,
    setEmail,
    password,
    setPassword,
    tenants: choice?.tenants ?? null,
    busy: loggingIn || entering,
    message: failure && extractAuthMessage(failure.error, t(failure.text)),
    clearMessage: () => setFailure(null),
    submit() {
      if (email.trim() && password) void login()
      else setFailure({text: 'auth.validation.missingCredentials'})
    },
    enterWorkspace,
    useAnotherAccount() {
      setChoice(null)
      setPassword('')
      setFailure(null)
    },
  }
}

export type SignIn = ReturnType<typeof useSignIn>
