import {secureStorage} from '@/core/device/secureStorage'
import {FriendlyError} from '@/core/feedback/FriendlyError'
import {messageOf} from '@/core/feedback/messageOf'
import {currentIdentity, identityOf} from '@/core/identity/onIdentityChange'
import {currentSession, readAccessToken} from '@/core/identity/session'
import {translate} from '@/core/language/i18n'
import {pendingFiles} from '@/platform/files/pendingFiles'
import {notSignedIn, uploadRecording, type UploadedRecording, type UploadProgress} from '@/features/voice/voiceService'
import type {PendingRecording, RecordingOwner} from './pendingIndex'
import {catchUpIndex, findAudio, removePendingRecording} from './pendingRecordings'

type ProgressListener = (progress: UploadProgress) => void

/** Those under way and those that have succeeded, by the entry's id. */
const uploads = new Map<string, {answer: Promise<UploadedRecording>; listeners: Set<ProgressListener>}>()

/** Sends an entry and takes it out of the queue. Whoever asks for the same one, meanwhile or later, gets that answer. */
export async function uploadPendingRecording(entry: PendingRecording, onProgress?: ProgressListener) {
  let upload = uploads.get(entry.id)
  if (!upload) {
    const listeners = new Set<ProgressListener>()
    upload = {listeners, answer: send(entry, progress => listeners.forEach(listener => listener(progress)))}
    uploads.set(entry.id, upload)
    upload.answer.catch(() => {
      uploads.delete(entry.id)
      void catchUpIndex()
    })
  }
  if (onProgress) upload.listeners.add(onProgress)
  const answer = await upload.answer
  await leaveQueue(entry.id)
  return answer
}

async function send(entry: PendingRecording, onProgress: ProgressListener) {
  const {id, owner, fileUri, recordedAt, ...details} = entry
  const audio = await findAudio(entry)
  if (!audio) {
    await leaveQueue(id)
    throw new FriendlyError(translate('voice.recorder.err.audioMissing'))
  }
  return pendingFiles.lend(audio, async audioUri => {
    const session = currentSession()
    if (!(await isSignedIn(owner)) || session !== currentSession()) throw notSignedIn()
    return uploadRecording({...details, audioUri, recordedAt: new Date(recordedAt), clientGeneratedId: id, onProgress})
  })
}

/** In a switch of workspace the token changes before the app's user does: the user stored with it tells whose it is. */
async function isSignedIn({userId, tenantId}: RecordingOwner) {
  await readAccessToken()
  const stored = identityOf(await secureStorage.getUser())
  return stored === `${tenantId}:${userId}` && stored === currentIdentity()
}

const leaveQueue = (id: string) =>
  removePendingRecording(id).catch(error =>
    console.warn('[pendingRecordings] cleanup after upload failed:', id, messageOf(error)),
  )
