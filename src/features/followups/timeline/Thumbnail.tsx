import {Image} from 'expo-image'
import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {useMediaSource} from '@/core/http/useMediaSource'
import {DvIcon} from '@/design/content/DvIcon'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface ThumbnailProps {
  uri: string
  label: string
  onPreview: (uri: string) => void
  style?: StyleProp<ViewStyle>
}

/** A stored picture in small, which a tap enlarges. */
export function Thumbnail({uri, label, onPreview, style}: ThumbnailProps) {
  const styles = useStyles()
  const {textTertiary} = useColors()
  const {source, failed, onError} = useMediaSource(uri)
  return (
    <Pressable role="button" aria-label={label} onPress={() => onPreview(uri)} style={[styles.box, style]}>
      {source && <Image source={source} onError={onError} contentFit="cover" style={StyleSheet.absoluteFill} />}
      {failed && <DvIcon name="image-outline" color={textTertiary} />}
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  box: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: tokens.radius.md,
    backgroundColor: colors.bgHover,
  },
}))
