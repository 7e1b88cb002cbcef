/** A browser may begin to read the file only after it has asked where to put it. */
const KEPT_MS = 60_000

/** A browser saves the file among its downloads, and makes the name safe by itself. */
export const fileSharing = {
  isAvailable: async () => true,

  async share(download: Response, name: string, _types: {mimeType?: string; uti?: string}): Promise<void> {
    const href = URL.createObjectURL(await download.blob())
    Object.assign(document.createElement('a'), {href, download: name}).click()
    setTimeout(() => URL.revokeObjectURL(href), KEPT_MS)
  },
}
