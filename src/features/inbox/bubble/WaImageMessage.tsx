import {Image} from 'expo-image'
import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvImagePreview} from '@/design/layers/DvImagePreview'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useInk} from './useInk'
import {useWaMediaUri, type WaMediaProps} from './useWaMediaUri'

export function WaImageMessage({mediaUrl, outbound, label}: WaMediaProps) {
  const t = useT()
  const styles = useStyles()
  const ink = useInk(outbound)
  const {uri, source, failed, onError} = useWaMediaUri(mediaUrl)
  const [previewing, setPreviewing] = useState(false)

  if (failed) {
    return (
      <View style={styles.failure}>
        <DvIcon name="image-outline" size={18} color={ink.full.color} />
        <DvText variant="caption" style={[styles.words, ink.full]}>
          {t('waInbox.mediaLoadFailed')}
        </DvText>
      </View>
    )
  }
  return (
    <>
      <Pressable
        role="button"
        aria-label={label}
        disabled={!source}
        onPress={() => setPreviewing(true)}
        style={styles.thumbnail}
      >
        {source && (
          <Image
            source={source}
            contentFit="cover"
            onError={({error}) => {
              console.warn('[WaImageMessage] image load failed:', error)
              onError()
            }}
            style={StyleSheet.absoluteFill}
          />
        )}
      </Pressable>
      <DvImagePreview visible={previewing} uri={uri} onClose={() => setPreviewing(false)} />
    </>
  )
}

const useStyles = themedStyles(colors => ({
  thumbnail: {
    width: 220,
    maxWidth: '100%',
    height: 165,
    overflow: 'hidden',
    borderRadius: tokens.radius.lg,
    backgroundColor: colors.bgActive,
  },
  failure: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs},
  words: {flexShrink: 1},
}))
