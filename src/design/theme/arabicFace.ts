import {Platform} from 'react-native'

const FACES: Record<string, string> = {
  '500': 'NotoSansArabic_500Medium',
  '600': 'NotoSansArabic_600SemiBold',
  '700': 'NotoSansArabic_700Bold',
  bold: 'NotoSansArabic_700Bold',
}

/** The Arabic face of a font weight; a weight without a face of its own is drawn regular. */
export function arabicFace(weight?: string | number): string {
  const face = FACES[String(weight)] ?? 'NotoSansArabic_400Regular'
  // A browser draws letters that a family lacks in its serif face unless the next family is named.
  return Platform.OS === 'web' ? `${face}, system-ui, sans-serif` : face
}
