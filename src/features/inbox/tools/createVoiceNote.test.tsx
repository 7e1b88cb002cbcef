import {useToastStore} from '@/core/feedback/toastStore'
import {createAudioModeHold} from '@/platform/sound/audioMode'
import * as audio from '../../../../test/audioStandIn'
import {createVoiceNote} from './createVoiceNote'

const show = jest.fn()
const toast = () => useToastStore.getState().message
const modesSet = () => audio.setAudioModeAsync.mock.calls.map(([mode]) => mode)
const microphoneIsFree = () => audio.recorders.every(recorder => recorder.released)
const settled = () => new Promise(resolve => setTimeout(resolve))
const FAILED = 'Recording failed. Please try again'

beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'warn').mockImplementation()
  audio.recorders.length = 0
  useToastStore.setState({message: ''})
})

test.each([
  ['not moved', [], true],
  ['slid up', [true], false],
  ['slid up and back', [true, false], true],
])('a finger %s: only where it is lifted counts', async (_, slides, sent) => {
  const note = createVoiceNote(show)
  await note.hold()
  slides.forEach(note.slide)
  expect(show).toHaveBeenLastCalledWith({durationMs: 1500, armed: !sent})
  const media = {uri: 'file:///recording.m4a', name: expect.stringMatching(/^voice-\d+\.m4a$/), mimeType: 'audio/mp4'}
  expect(await note.lift()).toEqual(sent ? {media, durationMs: 1500} : null)
  expect(modesSet()).toMatchObject([{allowsRecording: true}, {allowsRecording: false}])
  expect([microphoneIsFree(), toast()]).toEqual([true, ''])
})

test('a finger lifted during the permission prompt records nothing', async () => {
  const note = createVoiceNote(show)
  await Promise.all([note.hold(), note.lift()])
  expect([audio.recorders, modesSet()]).toEqual([[], []])
})

test('nor does one lifted while the recorder prepares', async () => {
  const note = createVoiceNote(show)
  audio.prepareToRecordAsync.mockImplementationOnce(async () => void (await note.lift()))
  await note.hold()
  expect(audio.recorders).toMatchObject([{began: false, released: true}])
  expect(modesSet().at(-1)).toMatchObject({allowsRecording: false})
})

test.each(['while it records', 'while it stops'])('a bar that goes away %s sends nothing', async when => {
  const note = createVoiceNote(show)
  await note.hold()
  const stopping = when === 'while it stops' && note.lift()
  note.leave()
  expect(await (stopping || note.lift())).toBeNull()
  await settled()
  expect(microphoneIsFree()).toBe(true)
  expect(modesSet().at(-1)).toMatchObject({allowsRecording: false})
})

test('a refused microphone, a failed start and a failed stop are told, and the next note works', async () => {
  const note = createVoiceNote(show)
  audio.requestRecordingPermissionsAsync.mockResolvedValueOnce({granted: false})
  await note.hold()
  expect(toast()).toMatch(/^Microphone access/)

  audio.prepareToRecordAsync.mockRejectedValueOnce(new Error('in use'))
  await note.hold()
  expect([toast(), modesSet().length]).toEqual([FAILED, 2])

  useToastStore.setState({message: ''})
  await note.hold()
  audio.recorders.at(-1)!.failsToStop = true
  expect([await note.lift(), toast()]).toEqual([null, FAILED])

  await note.hold()
  expect(await note.lift()).not.toBeNull()
  expect(microphoneIsFree()).toBe(true)
})

test('beside another recording a note leaves the audio mode alone, at its start and at its end', async () => {
  const visit = createAudioModeHold()
  await visit.take({playsInBackground: true, recordsInBackground: true})
  const note = createVoiceNote(show)
  await note.hold()
  expect(await note.lift()).not.toBeNull()
  expect(modesSet()).toMatchObject([{allowsRecording: true, allowsBackgroundRecording: true}])

  await visit.release()
  expect(modesSet().at(-1)).toMatchObject({allowsRecording: false, allowsBackgroundRecording: false})
})
