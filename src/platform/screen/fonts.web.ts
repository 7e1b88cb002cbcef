import {useEffect, useState} from 'react'
import {NotoSansArabic_400Regular} from '@expo-google-fonts/noto-sans-arabic/400Regular'
import {NotoSansArabic_500Medium} from '@expo-google-fonts/noto-sans-arabic/500Medium'
import {NotoSansArabic_600SemiBold} from '@expo-google-fonts/noto-sans-arabic/600SemiBold'
import {NotoSansArabic_700Bold} from '@expo-google-fonts/noto-sans-arabic/700Bold'
import Ionicons from '@expo/vector-icons/Ionicons'
import {Asset} from 'expo-asset'

const LONGEST_WAIT = 3000

// A face that is only announced is fetched by the browser when the first text asks for it.
const faces = Object.entries({
  NotoSansArabic_400Regular,
  NotoSansArabic_500Medium,
  NotoSansArabic_600SemiBold,
  NotoSansArabic_700Bold,
}).map(([family, file]) => {
  // The weight is in the family's name; with the whole range given the browser doesn't thicken the letters again.
  const face = new FontFace(family, `url("${Asset.fromModule(file).uri}")`, {weight: '100 900', display: 'swap'})
  document.fonts.add(face)
  return face
})

// An icon that has to ask for its font itself would leave a failure uncaught.
Ionicons.loadFont().catch(() => undefined)

/** Whether the first screen can be drawn: false only while a page in Arabic waits for its letters. */
export function useArabicFonts(): boolean {
  const [ready, setReady] = useState(() => document.documentElement.dir !== 'rtl')
  useEffect(() => {
    if (ready) return
    const done = () => setReady(true)
    const timer = setTimeout(done, LONGEST_WAIT)
    Promise.all(faces.map(face => face.load())).then(done, done)
    return () => clearTimeout(timer)
  }, [ready])
  return ready
}
