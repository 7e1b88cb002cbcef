import {useLocalSearchParams} from 'expo-router'
import {useState} from 'react'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSpinner} from '@/design/content/DvSpinner'
import {VoiceProcessingSheet} from '@/features/voice/processing/VoiceProcessingSheet'
import {statusToStageIdx} from '@/features/voice/recordingTexts'
import {ConfirmPage} from './ConfirmPage'
import {isUnclear} from './sendConfirmation'
import {SubmittedRecording} from './SubmittedRecording'
import type {ProcessedRecording} from './useRecordingExit'
import {isProcessing, useRecordingToConfirm} from './useRecordingToConfirm'
import {VoiceConfirmForm} from './VoiceConfirmForm'

export function VoiceConfirmScreen() {
  const {id, from} = useLocalSearchParams<{id: string; from?: string}>()
  return <Confirmation key={id} id={id} fromList={from === 'recordings'} />
}

function Confirmation({id, fromList}: {id: string; fromList: boolean}) {
  const t = useT()
  const {recording, customer, settled, failure, retry} = useRecordingToConfirm(id)
  if (recording && isProcessing(recording)) {
    return <VoiceProcessingSheet mockProgress={false} controlledStageIdx={statusToStageIdx(recording.status)} />
  }
  if (recording && settled) return <Processed {...{id, fromList, recording}} presetCustomer={customer} />
  return (
    <ConfirmPage title="">
      {failure ? (
        <DvEmpty icon="cloud-offline-outline" title={failure} buttonText={t('common.retry')} onButtonPress={retrying(retry)} />
      ) : (
        <DvSpinner />
      )}
    </ConfirmPage>
  )
}

function Processed(props: ProcessedRecording) {
  const {id, recording} = props
  // For as long as the page is open: a submit mustn't take the form away.
  const [isSubmitted] = useState(() => recording.status === 'confirmed' && !isUnclear(recording.recordingId ?? id))
  return isSubmitted ? <SubmittedRecording {...props} /> : <VoiceConfirmForm {...props} />
}
