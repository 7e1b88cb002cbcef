import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvChip} from '@/design/controls/DvChip'
import {DvInput} from '@/design/inputs/DvInput'
import {SheetField} from '@/design/inputs/SheetInput'
import {tokens} from '@/design/theme/tokens'
import type {Intention, Satisfaction} from '@/features/voice/voiceService'

export interface RevisitAnswers {
  contacted: boolean | null
  satisfaction: Satisfaction | null
  intention: Intention | null
}

interface RevisitFieldsProps {
  answers: RevisitAnswers
  onAnswer: (answers: RevisitAnswers) => void
  content: string
  onContentChange: (text: string) => void
  disabled: boolean
}

const CONTACTED = [['yes', true], ['no', false], ['unknown', null]] as const
const SATISFACTIONS = ['satisfied', 'neutral', 'unsatisfied'] as const
const INTENTIONS = ['strong', 'medium', 'weak', 'lost'] as const

export function RevisitFields({answers, onAnswer, content, onContentChange, disabled}: RevisitFieldsProps) {
  const t = useT()
  const rows = [
    {key: 'contacted', chips: CONTACTED.map(([name, value]) => ({value, label: t(`voice.confirm.contactedOpt.${name}`)}))},
    {key: 'satisfaction', chips: SATISFACTIONS.map(value => ({value, label: t(`voice.confirm.satisfactionOpt.${value}`)}))},
    {key: 'intention', chips: INTENTIONS.map(value => ({value, label: t(`voice.confirm.intentionOpt.${value}`)}))},
  ] as const
  return (
    <>
      {rows.map(({key, chips}) => (
        <SheetField key={key} quiet label={t(`voice.confirm.${key}`)}>
          <View style={styles.chips}>
            {chips.map(({value, label}) => (
              <DvChip
                key={label}
                label={label}
                appearance="solid"
                selected={answers[key] === value}
                disabled={disabled}
                onPress={() => onAnswer({...answers, [key]: value})}
              />
            ))}
          </View>
        </SheetField>
      ))}
      <SheetField quiet label={t('voice.confirm.contentLabel')}>
        <DvInput
          multiline
          numberOfLines={4}
          accessibilityLabel={t('voice.confirm.contentLabel')}
          placeholder={t('voice.confirm.contentPlaceholder')}
          autoCapitalize="sentences"
          value={content}
          onChangeText={onContentChange}
          disabled={disabled}
          style={styles.notes}
        />
      </SheetField>
    </>
  )
}

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  notes: {minHeight: 96},
})
