import {SAMPLE_PICTURE} from './samplePicture'
import {SAMPLE_SOUND} from './sampleSound'

interface StoredFile {
  workspaceId: string
  filename: string
  mimeType: string
  bytes: ArrayBuffer | string
}

/** A file that is there from the start, as a field holds it. */
export const ROOM_SIZES = {key: 'ws-marina/sample/room-sizes.csv', filename: 'room-sizes.csv', mimeType: 'text/csv'}
export const SITE_PHOTO = {key: 'ws-marina/sample/site.png', filename: 'site.png', mimeType: 'image/png'}
export const KITCHEN_OFFER = {key: 'ws-marina/sample/offer.pdf', filename: 'offer.pdf', mimeType: 'application/pdf'}
export const CHAT_PHOTO = {...SITE_PHOTO, key: 'crm/ws-marina/sample/site.png'}
export const CHAT_DOCUMENT = {...KITCHEN_OFFER, key: 'crm/ws-marina/sample/offer.pdf'}
export const CHAT_VOICE = {key: 'crm/ws-marina/sample/voice.wav', filename: 'voice.wav', mimeType: 'audio/wav'}

const OFFER_TEXT = `%PDF-1.4
1 0 obj <</Type /Catalog /Pages 2 0 R>> endobj
2 0 obj <</Type /Pages /Kids [3 0 R] /Count 1>> endobj
3 0 obj <</Type /Page /Parent 2 0 R /MediaBox [0 0 595 842]>> endobj
trailer <</Root 1 0 R>>
%%EOF`

const ROOM_SIZES_TEXT = 'room,width,length\nkitchen,3.6,4.2\nliving room,5.1,6.4\n'

/** The server's file store, by storage key. */
export const createFiles = () =>
  new Map<string, StoredFile>([
    [ROOM_SIZES.key, {...ROOM_SIZES, workspaceId: 'ws-marina', bytes: ROOM_SIZES_TEXT}],
    [SITE_PHOTO.key, {...SITE_PHOTO, workspaceId: 'ws-marina', bytes: SAMPLE_PICTURE}],
    [KITCHEN_OFFER.key, {...KITCHEN_OFFER, workspaceId: 'ws-marina', bytes: OFFER_TEXT}],
    [CHAT_PHOTO.key, {...CHAT_PHOTO, workspaceId: 'ws-marina', bytes: SAMPLE_PICTURE}],
    [CHAT_DOCUMENT.key, {...CHAT_DOCUMENT, workspaceId: 'ws-marina', bytes: OFFER_TEXT}],
    [CHAT_VOICE.key, {...CHAT_VOICE, workspaceId: 'ws-marina', bytes: SAMPLE_SOUND}],
  ])
