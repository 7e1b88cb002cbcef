import {requestRecordingPermissionsAsync, setAudioModeAsync} from 'expo-audio'
import {failed, passed} from './capabilityResult'

export async function checkAudioBackground() {
  if (!(await requestRecordingPermissionsAsync()).granted) return failed('麦克风权限被拒绝')
  await setAudioModeAsync({
    allowsRecording: true,
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    shouldRouteThroughEarpiece: false,
  })
  return passed('麦克风权限和后台音频模式已就绪。请在真机上录音 30 秒，切到后台再回来，确认录音没有中断')
}
