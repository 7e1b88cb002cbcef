import {Share} from 'react-native'

/** Android answers before its sheet covers the button, where a second tap would open another one. */
const COVERED_AFTER_MS = 1000

/** Opens the system's share sheet. Only a browser answers "copied". */
export async function shareText(message: string, title: string): Promise<'offered' | 'copied'> {
  await Share.share({message, title})
  await new Promise(resolve => setTimeout(resolve, COVERED_AFTER_MS))
  return 'offered'
}
