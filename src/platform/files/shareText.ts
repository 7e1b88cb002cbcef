import {Share} from 'react-native'

/** Opens the system's share sheet. Only a browser answers "copied". */
export async function shareText(message: string, title: string): Promise<'offered' | 'copied'> {
  await Share.share({message, title})
  return 'offered'
}
