import {createAudioPlayer, type AudioPlayer} from 'expo-audio'
import {useEffect, useEffectEvent, useRef, useState} from 'react'

interface SoundSource {
  uri: string
  headers?: Record<string, string>
}

interface Listeners {
  /** The source could not be loaded: `onError` of `useMediaSource`. */
  onError?: () => void
  onRewindFailed?: (error: unknown) => void
}

/** In seconds; the duration is 0 while it isn't known. */
const AT_REST = {playing: false, position: 0, duration: 0}

/** Whichever played last gives way to the next. */
let lastPlayed: AudioPlayer | null = null

/** For a recording, which would take along what the loudspeaker plays. */
export const pauseSound = () => lastPlayed?.pause()

/** Loads the source without playing it. At its end it goes back to the start. */
export function useSoundPlayer(source: SoundSource | null, {onError, onRewindFailed}: Listeners = {}) {
  const current = useRef<AudioPlayer>(null)
  const [state, setState] = useState(AT_REST)
  const tellError = useEffectEvent(() => onError?.())
  const tellRewindFailed = useEffectEvent((error: unknown) => onRewindFailed?.(error))
  const sourceText = source && JSON.stringify(source)

  useEffect(() => {
    if (!sourceText) return
    const player = createAudioPlayer(JSON.parse(sourceText) as SoundSource, {updateInterval: 250})
    current.current = player
    const listening = player.addListener('playbackStatusUpdate', status => {
      if (status.error) return tellError()
      const duration = Number.isFinite(status.duration) ? Math.max(status.duration, 0) : 0
      if (!status.didJustFinish) return setState({playing: status.playing, position: status.currentTime, duration})
      setState({...AT_REST, duration})
      player.pause()
      player.seekTo(0).catch(error => tellRewindFailed(error))
    })
    return () => {
      listening.remove()
      current.current = null
      if (lastPlayed === player) lastPlayed = null
      player.remove()
      player.release()
      setState(AT_REST)
    }
  }, [sourceText])

  /** Throws when the device refuses. */
  function toggle() {
    if (current.current) (state.playing ? pause : playAlone)(current.current)
  }

  return {...state, toggle}
}

const pause = (player: AudioPlayer) => player.pause()

function playAlone(player: AudioPlayer) {
  if (lastPlayed !== player) lastPlayed?.pause()
  lastPlayed = player
  player.play()
}
