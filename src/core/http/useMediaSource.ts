import {useEffect, useState} from 'react'

import {mediaSendsHeaders} from '@/platform/files/mediaSendsHeaders'
import {fetchFile, fileSource, isUnderApiBase, type FileSource} from './fetchFile'

interface MediaSource {
  /** Null while it is being prepared, and after a failure. */
  source: FileSource | null
  failed: boolean
  /** For the view to call when it could not load the source. */
  onError: () => void
}

/**
 * What a picture or a player is given to load `uri`: `<Image source={source} onError={onError} />`.
 * A token that has run out meanwhile is renewed, and the file is tried once more.
 */
export function useMediaSource(uri: string | null): MediaSource {
  const [errors, setErrors] = useState({uri, count: 0})
  if (errors.uri !== uri) setErrors({uri, count: 0})
  const [prepared, setPrepared] = useState<{after: typeof errors; source: FileSource | null}>()
  const isOurs = uri !== null && isUnderApiBase(uri)
  const givenUp = errors.count > (isOurs && mediaSendsHeaders ? 1 : 0)

  useEffect(() => {
    if (!errors.uri || !isOurs || givenUp) return
    const wanted = new AbortController()
    void prepare(errors.uri, errors.count > 0, wanted.signal)
      .catch(() => null)
      .then(source => wanted.signal.aborted || setPrepared({after: errors, source}))
    return () => wanted.abort()
  }, [errors, isOurs, givenUp])

  const onError = () => setErrors(now => (now.uri === uri ? {uri, count: now.count + 1} : now))
  if (!uri || givenUp) return {source: null, failed: givenUp, onError}
  if (!isOurs) return {source: {uri}, failed: false, onError}
  const source = prepared?.after === errors ? prepared.source : undefined
  return {source: source ?? null, failed: source === null, onError}
}

async function prepare(uri: string, afterError: boolean, signal: AbortSignal): Promise<FileSource | null> {
  if (mediaSendsHeaders && !afterError) return fileSource(uri)
  // A view doesn't tell why it failed; asking ourselves does, and renews the token if that was the reason.
  const answer = await fetchFile(uri, signal)
  if (answer.status !== 200) return null
  if (mediaSendsHeaders) {
    void answer.body?.cancel().catch(() => undefined)
    return fileSource(uri)
  }
  const bytes = await answer.blob()
  if (signal.aborted) return null
  const blob = URL.createObjectURL(bytes)
  signal.addEventListener('abort', () => URL.revokeObjectURL(blob))
  return {uri: blob}
}
