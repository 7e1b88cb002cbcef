import {View} from 'react-native'
import {useRuntimeText} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {useColors} from '@/design/theme/useColors'

const LOGOS = new Map<string | undefined, {glyph: IconName; color?: string}>([
  ['whatsapp', {glyph: 'logo-whatsapp', color: '#25D366'}],
  ['facebook', {glyph: 'logo-facebook', color: '#0084FF'}],
  ['instagram', {glyph: 'logo-instagram', color: '#E4405F'}],
  ['telegram', {glyph: 'paper-plane', color: '#26A5E4'}],
  // Its own black would vanish in the dark.
  ['tiktok', {glyph: 'logo-tiktok'}],
])

export function PlatformIcon({platform, size = 14, colored = true}: {platform?: string; size?: number; colored?: boolean}) {
  const text = useRuntimeText()
  const {textTertiary} = useColors()
  const logo = LOGOS.get(platform)
  if (!logo) return null
  return (
    <View role="img" aria-label={text(`inbox.platform.${platform}`, platform)}>
      <DvIcon name={logo.glyph} size={size} color={(colored && logo.color) || textTertiary} />
    </View>
  )
}
