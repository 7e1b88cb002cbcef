import {setAudioModeAsync, type AudioMode} from 'expo-audio'

/** What a recording asks beyond the microphone. */
interface AudioNeeds {
  playsInBackground?: boolean
  recordsInBackground?: boolean
}

const holders = new Map<object, AudioNeeds>()
let lastSet: {mode: string; done: Promise<void>} | undefined

/**
 * The audio mode is one for the whole app, and setting it resets what isn't named. So nobody sets it: each recording
 * holds what it needs, and the mode is the sum. One that comes or goes beside another leaves that one's mode alone.
 */
export function createAudioModeHold() {
  const hold = {
    /** Again, to change the needs. Release it also when this fails. */
    take(needs: AudioNeeds = {}) {
      holders.set(hold, needs)
      return setModeOfHolders()
    },
    async release() {
      if (holders.delete(hold)) await setModeOfHolders()
    },
  }
  return hold
}

function setModeOfHolders() {
  const needs = [...holders.values()]
  const mode: Partial<AudioMode> = {
    playsInSilentMode: true,
    allowsRecording: needs.length > 0,
    shouldPlayInBackground: needs.some(need => need.playsInBackground),
    allowsBackgroundRecording: needs.some(need => need.recordsInBackground),
    shouldRouteThroughEarpiece: false,
  }
  if (lastSet?.mode !== JSON.stringify(mode)) {
    const setting = {mode: JSON.stringify(mode), done: setAudioModeAsync(mode)}
    setting.done.catch(() => lastSet === setting && (lastSet = undefined))
    lastSet = setting
  }
  return lastSet.done
}
