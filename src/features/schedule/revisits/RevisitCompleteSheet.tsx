import {useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {onlyOnce} from '@/core/http/onlyOnce'
import {useT} from '@/core/language/useT'
import {EchoInput} from '@/design/inputs/EchoInput'
import {SheetField} from '@/design/inputs/SheetInput'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {useChanged} from '@/design/sheets/useChanged'
import {useOpening} from '@/design/sheets/useOpening'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {ChipsField} from '@/features/schedule/ChipsField'
import {completeRevisit, getRevisit, INTENTIONS, SATISFACTIONS, type RevisitCompleteInput, type RevisitRecord} from './revisitService'

interface RevisitCompleteSheetProps {
  visible: boolean
  revisitId: string
  onClose: () => void
  /** Without `stored` no answer said so, but the server may have stored it. */
  onSuccess: (stored?: true) => void
}

/** A colleague's survey is no trace of this one. */
const isCompletedWith = (survey: RevisitCompleteInput) => (revisit: RevisitRecord | null) =>
  revisit?.status === 'completed' &&
  revisit.satisfaction === survey.satisfaction &&
  revisit.intention === survey.intention &&
  (revisit.content ?? '') === (survey.content ?? '')

/** The survey that completes a revisit: three choices, and notes for who has any. */
export function RevisitCompleteSheet({visible, revisitId, onClose, onSuccess}: RevisitCompleteSheetProps) {
  const t = useT()
  const [draft, setDraft] = useState<Partial<RevisitCompleteInput>>({})
  useOpening(visible, () => setDraft({}))
  const changed = useChanged(visible, draft)
  const change = (part: Partial<RevisitCompleteInput>) => setDraft(held => ({...held, ...part}))
  const {contacted, satisfaction, intention, content = ''} = draft
  const survey =
    contacted !== undefined && satisfaction && intention
      ? {contacted, satisfaction, intention, content: content.trim() || undefined}
      : null

  const [save, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'revisit.complete',
    async store() {
      if (!survey) return false
      await onlyOnce(
        `completion of ${revisitId} ${JSON.stringify(survey)}`,
        () => completeRevisit(revisitId, survey),
        () => getRevisit(revisitId).then(isCompletedWith(survey)),
      )
      showToast({message: t('revisits.complete.success'), kind: 'success'})
      return true as const
    },
    onStored: onSuccess,
  })

  return (
    <SaveSheet
      {...sheet}
      changed={changed}
      title={t('revisits.complete.title')}
      maxHeight="90%"
      saveText={t('revisits.complete.submit')}
      saveAlone
      saveDisabled={!survey}
      onSave={save}
    >
      <ChipsField
        label={t('revisits.field.contacted')}
        value={contacted}
        values={[true, false]}
        labelOf={yes => t(yes ? 'revisits.complete.contactedYes' : 'revisits.complete.contactedNo')}
        onChange={picked => change({contacted: picked})}
      />
      <ChipsField
        label={t('revisits.field.satisfaction')}
        value={satisfaction}
        values={SATISFACTIONS}
        labelOf={option => t(`revisits.satisfaction.${option}`)}
        onChange={picked => change({satisfaction: picked})}
      />
      <ChipsField
        label={t('revisits.field.intention')}
        value={intention}
        values={INTENTIONS}
        labelOf={option => t(`revisits.intention.${option}`)}
        onChange={picked => change({intention: picked})}
      />
      <SheetField label={t('revisits.field.content')}>
        <EchoInput
          multiline
          numberOfLines={3}
          placeholder={t('revisits.field.content')}
          value={content}
          onChangeText={typed => change({content: typed})}
        />
      </SheetField>
    </SaveSheet>
  )
}
