import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn} from '@/core/http/listIn'
import {withoutHalves} from '@/core/http/path'
import {appendFile} from '@/platform/files/appendFile'
import type {LocalFile} from '@/platform/files/pickFile'
import type {AttachmentItem} from './attachmentItem'

/** As the server answered it: nothing is filled in. */
export type UploadedFile = Pick<AttachmentItem, 'url' | 'key' | 'filename' | 'size' | 'mimeType'>

export const percentSent = ({loaded = 0, total = 0}: {loaded?: number; total?: number}) =>
  total > 0 ? Math.min(100, Math.round((loaded / total) * 100)) : 0

/** Puts a file into the server's store. No record knows of it until its key is linked or saved. */
export async function uploadSingleFile(
  file: LocalFile,
  onProgress?: (percent: number) => void,
  signal?: AbortSignal,
): Promise<UploadedFile> {
  const name = withoutHalves(file.name)
  const form = new FormData()
  await appendFile(form, 'file', {uri: file.uri, name, type: file.mimeType || 'application/octet-stream'})
  const answer = await apiClient.post('/upload/single', form, {
    whileMoving: true,
    _changesNothing: true,
    signal,
    onUploadProgress: onProgress && (progress => onProgress(percentSent(progress))),
  })
  const {url, key, filename, size, mimeType}: UploadedFile = fieldsIn(answerData(answer) ?? answer.data)
  return {url, key, filename: filename === nameOnItsWay(name) ? name : filename, size, mimeType}
}

/** React Native percent-encodes a file's name (FormData.js), and servers store it as it comes. */
const nameOnItsWay = (name: string) => encodeURIComponent(name.replace(/\//g, '_'))
