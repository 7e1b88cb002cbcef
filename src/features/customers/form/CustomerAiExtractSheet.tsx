import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {showToast} from '@/core/feedback/toastStore'
import {ApiError} from '@/core/http/ApiError'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {CountedInput} from '@/design/inputs/CountedInput'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {useOpening} from '@/design/sheets/useOpening'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {tokens} from '@/design/theme/tokens'
import {extractFromText, type AiExtractResult} from '@/entity/ai/aiTextService'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {chosenValues, filledValues, firstChoice, type AiExtractChoice} from './aiExtractChoice'
import {AiExtractFindings} from './AiExtractFindings'

const AI_EXTRACT_TEXT_LIMIT = 2000

const hasStatus = (error: unknown, status: number) => error instanceof ApiError && error.status === status

interface CustomerAiExtractSheetProps {
  visible: boolean
  fieldConfigs: readonly FieldConfig[]
  /** What the form holds, so that the server can tell what the text contradicts. */
  existingData: Record<string, unknown>
  onClose: () => void
  onApply: (values: Record<string, unknown>) => void
}

/** Reads a pasted paragraph into values for the form; the user ticks which of them go there. */
export function CustomerAiExtractSheet(props: CustomerAiExtractSheetProps) {
  const {visible, fieldConfigs, existingData, onClose, onApply} = props
  const t = useT()
  const [text, setText] = useState('')
  const [found, setFound] = useState<{result: AiExtractResult; choice: AiExtractChoice} | null>(null)
  useOpening(visible, () => {
    setText('')
    setFound(null)
  })

  const [handleExtract, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'customer.aiExtract',
    async store() {
      try {
        const result = await extractFromText('customers', text.trim(), filledValues(existingData))
        setFound({result, choice: firstChoice(result)})
        return false
      } catch (error) {
        if (!hasStatus(error, 503)) throw error
        showToast({message: t('aiExtract.unavailable'), kind: 'info'})
      }
    },
    failure: {
      message: error => (hasStatus(error, 403) ? t('aiExtract.disabled') : failureText(error, t('aiExtract.extractFailed'))),
    },
  })
  const {saving: extracting} = sheet

  const handleRetry = () => setFound(null)

  const handleApply = () => {
    if (!found) return
    const values = chosenValues(found.result, found.choice)
    onApply(values)
    showToast({message: t('aiExtract.applied', {count: Object.keys(values).length}), kind: 'success'})
    onClose()
  }

  const count = found ? found.choice.keys.length + found.choice.conflicts.length : 0
  const footer = found ? (
    <>
      <DvButton key="retry" variant="outlined" evenWidth onPress={handleRetry}>
        {t('aiExtract.retry')}
      </DvButton>
      <DvButton key="apply" evenWidth disabled={count === 0} onPress={handleApply}>
        {t('aiExtract.apply', {count})}
      </DvButton>
    </>
  ) : (
    <>
      <DvButton variant="outlined" evenWidth disabled={extracting} onPress={onClose}>
        {t('common.cancel')}
      </DvButton>
      <DvButton evenWidth loading={extracting} disabled={extracting || !text.trim()} onPress={() => handleExtract()}>
        {t('aiExtract.startExtract')}
      </DvButton>
    </>
  )

  return (
    <DvBottomSheet
      {...sheet}
      changed={text.trim() !== ''}
      title={t('aiExtract.headerTitle')}
      titleLines={2}
      footer={footer}
    >
      <ScrollView contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
        {found ? (
          <AiExtractFindings {...found} fields={fieldConfigs} onChoose={choice => setFound({...found, choice})} />
        ) : (
          <>
            <DvText variant="caption" color="secondary">
              {t('aiExtract.inputHint')}
            </DvText>
            <CountedInput
              value={text}
              onChangeText={setText}
              limit={AI_EXTRACT_TEXT_LIMIT}
              numberOfLines={6}
              placeholder={t('aiExtract.placeholder')}
              disabled={extracting}
            />
          </>
        )}
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({body: {gap: tokens.spacing.md, paddingVertical: tokens.spacing.base}})
