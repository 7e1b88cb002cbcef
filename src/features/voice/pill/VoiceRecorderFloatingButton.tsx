import {useState} from 'react'
import {Animated} from 'react-native'
import {useRecorderStore} from '@/features/voice/recorder/useRecorderStore'
import {RecorderPill} from './RecorderPill'

/** Lies over every screen while the recorder has something to tell. Until then nothing of the pill is loaded. */
export function VoiceRecorderFloatingButton() {
  const phase = useRecorderStore(state => state.phase)
  // Where it was dragged to outlasts its absence.
  const [offset] = useState(() => new Animated.ValueXY())
  if (phase === 'idle' || phase === 'permissions_denied') return null
  return <RecorderPill phase={phase} offset={offset} />
}
