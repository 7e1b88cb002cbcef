import type {TextKey} from '@/core/language/i18n'

interface ProcessingStage {
  key: string
  labelKey: TextKey
  etaSec: number
}

export const PROCESSING_STAGES: ProcessingStage[] = [
  {key: 'upload', labelKey: 'voice.processing.stage.upload', etaSec: 5},
  {key: 'asr', labelKey: 'voice.processing.stage.asr', etaSec: 15},
  {key: 'ai_generate', labelKey: 'voice.processing.stage.ai_generate', etaSec: 8},
  {key: 'field_extract', labelKey: 'voice.processing.stage.field_extract', etaSec: 4},
]
