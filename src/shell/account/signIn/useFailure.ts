import {useState, type Dispatch, type SetStateAction} from 'react'

import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {extractAuthMessage} from './extractAuthMessage'

interface Failure {
  error?: unknown
  /** Our own words, for an error without any. */
  text: TextKey
}

/** What went wrong with a form, in words that follow a change of language as far as they are ours. */
export function useFailure(): [message: string | null, setFailure: Dispatch<SetStateAction<Failure | null>>] {
  const t = useT()
  const [failure, setFailure] = useState<Failure | null>(null)
  return [failure && extractAuthMessage(failure.error, t(failure.text)), setFailure]
}
