import {useEffect, useEffectEvent, useState} from 'react'
import {Keyboard} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {useOpening} from '@/design/sheets/useOpening'
import {suggestFollowup, type FollowupSuggestion, type SuggestionRequest} from '@/entity/ai/aiTextService'

/** The fields of a follow-up for which a value is suggested. */
export type SuggestedKey = 'result' | 'nextFollowAt'

/** What the AI makes of a follow-up's notes. It belongs to one `opening` of the sheet: a later answer is dropped. */
export function useAiSuggestion(opening: string | false, leadId?: string | null, leadStatus?: string | null) {
  const t = useT()
  const [running, setRunning] = useState<SuggestionRequest | null>(null)
  const [held, setHeld] = useState<{suggestion: FollowupSuggestion; adopted: SuggestedKey[]} | null>(null)

  function clear() {
    setRunning(null)
    setHeld(null)
  }
  useOpening(opening, clear)

  const tellFailure = useEffectEvent((error: unknown) => showToast({message: failureText(error), kind: 'error'}))
  const asked = opening ? running : null
  useEffect(() => {
    if (!asked) return
    let counts = true
    void suggestFollowup(asked)
      .then(
        suggestion => counts && setHeld({suggestion, adopted: []}),
        error => counts && tellFailure(error),
      )
      .then(() => counts && setRunning(null))
    return () => void (counts = false)
  }, [asked])

  return {
    suggestion: held?.suggestion,
    adopted: held?.adopted ?? [],
    requesting: running !== null,
    clear,
    requestAiSuggest(notes: string) {
      const content = notes.trim()
      if (!leadId) return
      if (!content) return showToast({message: t('leads.followSheet.aiNeedsContent'), kind: 'error'})
      // The answer comes below the notes, where the keyboard lies.
      Keyboard.dismiss()
      setRunning(before => before ?? {leadId, content, leadStatus})
    },
    markAdopted: (key: SuggestedKey) => setHeld(now => now && {...now, adopted: [...now.adopted, key]}),
  }
}
