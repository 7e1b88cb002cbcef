import {File, Paths} from 'expo-file-system'
import {copyAsync} from 'expo-file-system/legacy'

/** The address of a copy of our own, which outlives the permission to read what was picked. Android empties the cache. */
export async function copyOfPicked({uri, name, size}: {uri: string; name?: string; size?: number}): Promise<string> {
  const [ending = ''] = /\.\w+$/.exec(name ?? '') ?? []
  const copy = new File(Paths.cache, `picked-${Date.now()}${ending}`)
  await new File(uri).copy(copy)
  // What a cloud hands out as a stream has no length, and nothing of it is copied. This one reads to the end, but
  // keeps the other modules waiting.
  if (!copy.size && size !== 0) await copyAsync({from: uri, to: copy.uri})
  return copy.uri
}
