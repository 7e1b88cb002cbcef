import {create} from 'zustand'
import {DEFAULT_STREAMING_LANGUAGE} from '@/features/voice/voiceConstants'
import type {TranscriptSegment} from './transcriptSegments'

type StreamingPhase = 'idle' | 'connecting' | 'active' | 'reconnecting' | 'degraded' | 'closed'

export interface StreamingState {
  streamingPhase: StreamingPhase
  streamingLanguage: string
  transcriptSegments: TranscriptSegment[]
  transcriptInterim: string
  highlightCount: number
  providerReconnectAttempt: number
  streamingError: string | null
}

/** The live subtitles, as `createVoiceStreaming` writes them. They change several times a second: select narrowly. */
export const useVoiceStreaming = create<StreamingState>(() => ({
  streamingPhase: 'idle',
  streamingLanguage: DEFAULT_STREAMING_LANGUAGE,
  transcriptSegments: [],
  transcriptInterim: '',
  highlightCount: 0,
  providerReconnectAttempt: 0,
  streamingError: null,
}))
