import {useState} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {DvChip} from '@/design/controls/DvChip'
import {DvInput} from '@/design/inputs/DvInput'
import {SheetField} from '@/design/inputs/SheetInput'
import {useEcho} from '@/design/inputs/useEcho'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {useOpening} from '@/design/sheets/useOpening'
import {useSheetAction} from '@/design/sheets/useSheetAction'
import {tokens} from '@/design/theme/tokens'
import {completeRevisit, INTENTIONS, SATISFACTIONS, type RevisitCompleteInput} from './revisitService'

interface RevisitCompleteSheetProps {
  visible: boolean
  revisitId: string
  onClose: () => void
  onSuccess: () => void
}

/** The survey that completes a revisit: three choices, and notes for who has any. */
export function RevisitCompleteSheet({visible, revisitId, onClose, onSuccess}: RevisitCompleteSheetProps) {
  const t = useT()
  const [draft, setDraft] = useState<Partial<RevisitCompleteInput>>({})
  useOpening(visible, () => setDraft({}))
  const change = (part: Partial<RevisitCompleteInput>) => setDraft(held => ({...held, ...part}))
  const {contacted, satisfaction, intention, content = ''} = draft
  const choices = contacted !== undefined && satisfaction && intention ? {contacted, satisfaction, intention} : null

  const {submit, busy, error} = useSheetAction(visible, 'revisit.complete', async () => {
    if (!choices) return
    await completeRevisit(revisitId, {...choices, content: content.trim() || undefined})
    showToast({message: t('revisits.complete.success'), kind: 'success'})
    onSuccess()
    onClose()
  })

  return (
    <SaveSheet
      visible={visible}
      onClose={onClose}
      title={t('revisits.complete.title')}
      maxHeight="90%"
      saveText={t('revisits.complete.submit')}
      saveAlone
      saveDisabled={!choices}
      saving={busy}
      error={error}
      onSave={submit}
    >
      <Chips
        label={t('revisits.field.contacted')}
        value={contacted}
        options={[true, false]}
        labelOf={yes => t(yes ? 'revisits.complete.contactedYes' : 'revisits.complete.contactedNo')}
        onPick={picked => change({contacted: picked})}
      />
      <Chips
        label={t('revisits.field.satisfaction')}
        value={satisfaction}
        options={SATISFACTIONS}
        labelOf={option => t(`revisits.satisfaction.${option}`)}
        onPick={picked => change({satisfaction: picked})}
      />
      <Chips
        label={t('revisits.field.intention')}
        value={intention}
        options={INTENTIONS}
        labelOf={option => t(`revisits.intention.${option}`)}
        onPick={picked => change({intention: picked})}
      />
      <Notes value={content} onChange={typed => change({content: typed})} />
    </SaveSheet>
  )
}

interface ChipsProps<Option> {
  label: string
  value: Option | undefined
  options: readonly Option[]
  labelOf: (option: Option) => string
  onPick: (option: Option) => void
}

/** A choice can be changed, but not taken back. */
function Chips<Option>({label, value, options, labelOf, onPick}: ChipsProps<Option>) {
  return (
    <SheetField label={label}>
      <View role="group" aria-label={Platform.OS === 'web' ? label : undefined} style={styles.chips}>
        {options.map(option => (
          <DvChip key={String(option)} appearance="solid" label={labelOf(option)} selected={option === value} onPress={() => onPick(option)} />
        ))}
      </View>
    </SheetField>
  )
}

function Notes({value, onChange}: {value: string; onChange: (text: string) => void}) {
  const label = useT()('revisits.field.content')
  const [shown, echo] = useEcho(value)
  const type = (text: string) => {
    echo(text)
    onChange(text)
  }
  return (
    <SheetField label={label}>
      <DvInput multiline numberOfLines={3} accessibilityLabel={label} placeholder={label} value={shown} onChangeText={type} />
    </SheetField>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
