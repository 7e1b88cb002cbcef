import {setStringAsync} from 'expo-clipboard'

/** A browser without a share sheet copies the text. */
export async function shareText(message: string, title: string): Promise<'offered' | 'copied'> {
  if (navigator.share) {
    await navigator.share({text: message, title})
    return 'offered'
  }
  if (!(await setStringAsync(message))) throw new Error('The text could not be copied.')
  return 'copied'
}
