import {Directory, File, Paths} from 'expo-file-system'

const folder = () => new Directory(Paths.document, 'voice-pending')

function makeFolder() {
  try {
    folder().create({intermediates: true, idempotent: true})
  } catch {
    // What then writes into it tells whether that matters.
  }
}

/** The folder in which recordings wait for their upload. Unlike the cache, the system never empties it. */
export const pendingFiles = {
  addressOf: (name: string): string => new File(folder(), name).uri,
  exists: async (uri: string): Promise<boolean> => new File(uri).exists,
  readText: async (uri: string): Promise<string> => new File(uri).text(),
  async writeText(uri: string, text: string): Promise<void> {
    makeFolder()
    new File(uri).write(text)
  },
  /** Into the folder, from anywhere. A file that is in the way is deleted first, in a step of its own. */
  async move(from: string, to: string): Promise<void> {
    makeFolder()
    await new File(from).move(new File(to), {overwrite: true})
  },
  async remove(uri: string): Promise<void> {
    const file = new File(uri)
    if (file.exists) file.delete()
  },
  /** An address at which a picture can be drawn and sent for as long as the app runs. */
  show: async (uri: string): Promise<string> => uri,
  /** Gives `read` an address that a form can send. */
  lend: <Result>(uri: string, read: (uri: string) => Promise<Result>): Promise<Result> => read(uri),
}
