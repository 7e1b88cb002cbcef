export interface StoredFile {
  workspaceId: string
  filename: string
  mimeType: string
  bytes: ArrayBuffer | string
}

/** The server's file store, by storage key. */
export const createFiles = () => new Map<string, StoredFile>()
