import {useMediaSource} from '@/core/http/useMediaSource'
import {buildOssImageUri} from '@/entity/attachments/attachmentAddress'
import {waMediaStorageKey} from '@/features/inbox/waMedia'

/** What every media view is given. */
export interface WaMediaProps {
  mediaUrl: string
  outbound: boolean
  /** The type in words, as "[Image]". */
  label: string
}

/** `uri` is the bare address, null where the message names nothing that can be loaded. */
export function useWaMediaUri(mediaUrl: string) {
  // A file that isn't uploaded yet has a "file" address, in a browser a "blob" one.
  const ownAddress = /^((https?|file):\/\/|blob:)/i.test(mediaUrl) ? mediaUrl : null
  const uri = buildOssImageUri(waMediaStorageKey(mediaUrl)) ?? ownAddress
  return {uri, ...useMediaSource(uri)}
}
