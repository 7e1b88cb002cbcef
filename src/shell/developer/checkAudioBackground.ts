import {createAudioModeHold} from '@/platform/sound/audioMode'
import {askForMicrophone} from '@/platform/sound/recording'
import {failed, passed} from './capabilityResult'

export async function checkAudioBackground() {
  if (!(await askForMicrophone())) return failed('麦克风权限被拒绝')
  const audioMode = createAudioModeHold()
  await audioMode.take({playsInBackground: true}).finally(audioMode.release)
  return passed('麦克风权限和后台音频模式已就绪。请在真机上录音 30 秒，切到后台再回来，确认录音没有中断')
}
