import {messageOf} from '@/core/feedback/messageOf'
import {pendingFiles} from '@/platform/pendingFiles'
import {readIndex, writeIndex, type PendingRecording, type RecordingOwner} from './pendingIndex'

export type UnsavedRecording = Omit<PendingRecording, 'fileUri'>

let lastStep: Promise<unknown> = Promise.resolve()

/** Each step reads and writes the whole index, so one waits for the other. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = lastStep.then(step)
  lastStep = result.catch(() => undefined)
  return result
}

const placeOf = ({id, audioFormat}: UnsavedRecording) => pendingFiles.addressOf(`${id}.${audioFormat}`)

export const markRecordingActive = (chainId: string) =>
  inTurn(async () => writeIndex({...(await readIndex()), active: {chainId, startedAt: new Date().toISOString()}}))

export const clearRecordingActive = () => inTurn(async () => writeIndex({...(await readIndex()), active: null}))

/** The marker of a recording that the app's last run didn't end; given once. */
export const takeInterruptedRecording = () =>
  inTurn(async () => {
    const {active, pending} = await readIndex()
    if (active) await writeIndex({active: null, pending})
    return active
  })

/** The entry is listed before its audio moves, so that at no moment there is audio which the index can't find. */
export const savePendingRecording = (sourceUri: string, entry: UnsavedRecording) =>
  inTurn(async (): Promise<PendingRecording> => {
    const {active, pending} = await readIndex()
    const others = pending.filter(({id}) => id !== entry.id)
    const saved = {...entry, fileUri: placeOf(entry)}
    await writeIndex({active, pending: [...others, {...entry, fileUri: sourceUri}]})
    if (sourceUri !== saved.fileUri) await pendingFiles.move(sourceUri, saved.fileUri)
    await writeIndex({active, pending: [...others, saved]})
    return saved
  })

/** Saves, and never fails: what it gives can be uploaded also when the queue couldn't be written. */
export const keepRecording = (sourceUri: string, entry: UnsavedRecording): Promise<PendingRecording> =>
  savePendingRecording(sourceUri, entry).catch(error => {
    console.warn('[useVoiceRecorder] persist recording failed, upload from cache:', messageOf(error))
    return {...entry, fileUri: sourceUri}
  })

export const listPendingRecordings = ({userId, tenantId}: RecordingOwner) =>
  inTurn(async () =>
    (await readIndex()).pending.filter(({owner}) => owner?.userId === userId && owner.tenantId === tenantId),
  )

export const removePendingRecording = (id: string) =>
  inTurn(async () => {
    const {active, pending} = await readIndex()
    const entry = pending.find(each => each.id === id)
    await writeIndex({active, pending: pending.filter(each => each.id !== id)})
    if (entry) for (const uri of new Set([placeOf(entry), entry.fileUri])) await pendingFiles.remove(uri)
  })

/** Where the audio is now: a save that was cut short may have moved it. Null when it is certainly gone. */
export const findAudio = (entry: PendingRecording) =>
  inTurn(async () => {
    for (const uri of [entry.fileUri, placeOf(entry)]) if (uri && (await pendingFiles.exists(uri))) return uri
    return null
  })
