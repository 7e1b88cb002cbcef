export interface StoredFile {
  workspaceId: string
  filename: string
  mimeType: string
  bytes: ArrayBuffer | string
}

/** A file that is there from the start, as a field holds it. */
export const ROOM_SIZES = {key: 'ws-marina/sample/room-sizes.csv', filename: 'room-sizes.csv', mimeType: 'text/csv'}

const ROOM_SIZES_TEXT = 'room,width,length\nkitchen,3.6,4.2\nliving room,5.1,6.4\n'

/** The server's file store, by storage key. */
export const createFiles = () =>
  new Map<string, StoredFile>([[ROOM_SIZES.key, {...ROOM_SIZES, workspaceId: 'ws-marina', bytes: ROOM_SIZES_TEXT}]])
