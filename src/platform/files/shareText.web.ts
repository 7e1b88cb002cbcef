import {copyText} from './copyText'

/** A browser without a share sheet copies the text. */
export async function shareText(message: string, title: string): Promise<'offered' | 'copied'> {
  if (navigator.share) {
    await navigator.share({text: message, title})
    return 'offered'
  }
  await copyText(message)
  return 'copied'
}
