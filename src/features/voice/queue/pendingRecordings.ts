import {messageOf} from '@/core/feedback/messageOf'
import {pendingFiles} from '@/platform/files/pendingFiles'
import {readIndex, writeIndex, type PendingRecording, type PendingRecordingIndex, type RecordingOwner} from './pendingIndex'

export type UnsavedRecording = Omit<PendingRecording, 'fileUri'>

let lastStep: Promise<unknown> = Promise.resolve()

/** Each step reads and writes the whole index, so one waits for the other. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = lastStep.then(step)
  lastStep = result.catch(() => undefined)
  return result
}

/** Entries that the index refused, by id. They count as waiting, and its next write takes them along. */
const unwritten = new Map<string, PendingRecording>()

async function readQueue(): Promise<PendingRecordingIndex> {
  const {active, pending} = await readIndex()
  return {active, pending: [...pending.filter(({id}) => !unwritten.has(id)), ...unwritten.values()]}
}

async function writeQueue(next: PendingRecordingIndex) {
  await writeIndex(next)
  unwritten.clear()
}

/** Tries again to write what the index refused. Never fails. */
export const catchUpIndex = () =>
  inTurn(async () => {
    if (unwritten.size > 0) await writeQueue(await readQueue())
  }).catch(error => console.warn('[pendingRecordings] index still not written:', messageOf(error)))

const placeOf = ({id, audioFormat}: UnsavedRecording) => pendingFiles.addressOf(`${id}.${audioFormat}`)

export const markRecordingActive = (chainId: string) =>
  inTurn(async () => writeQueue({...(await readQueue()), active: {chainId, startedAt: new Date().toISOString()}}))

export const clearRecordingActive = () => inTurn(async () => writeQueue({...(await readQueue()), active: null}))

/** The marker of a recording that the app's last run didn't end; given once. */
export const takeInterruptedRecording = () =>
  inTurn(async () => {
    const {active, pending} = await readQueue()
    if (active) await writeQueue({active: null, pending})
    return active
  })

/** The entry is listed before its audio moves, so that at no moment there is audio which the index can't find. */
export const savePendingRecording = (sourceUri: string, entry: UnsavedRecording) =>
  inTurn(async (): Promise<PendingRecording> => {
    unwritten.set(entry.id, {...entry, fileUri: sourceUri})
    const {active, pending} = await readQueue()
    const others = pending.filter(({id}) => id !== entry.id)
    const saved = {...entry, fileUri: placeOf(entry)}
    await writeQueue({active, pending: [...others, {...entry, fileUri: sourceUri}]})
    if (sourceUri !== saved.fileUri) await pendingFiles.move(sourceUri, saved.fileUri)
    await writeQueue({active, pending: [...others, saved]})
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
    (await readQueue()).pending.filter(({owner}) => owner?.userId === userId && owner.tenantId === tenantId),
  )

export const removePendingRecording = (id: string) =>
  inTurn(async () => {
    const unlisted = unwritten.get(id)
    unwritten.delete(id)
    const {active, pending} = await readQueue()
    const entry = unlisted ?? pending.find(each => each.id === id)
    await writeQueue({active, pending: pending.filter(each => each.id !== id)})
    if (entry) for (const uri of new Set([placeOf(entry), entry.fileUri])) await pendingFiles.remove(uri)
  })

/** Where the audio is now: a save that was cut short may have moved it. Null when it is certainly gone. */
export const findAudio = (entry: PendingRecording) =>
  inTurn(async () => {
    for (const uri of [entry.fileUri, placeOf(entry)]) if (uri && (await pendingFiles.exists(uri))) return uri
    return null
  })
