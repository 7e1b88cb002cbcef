import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {settings} from '@/platform/settings'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

const {appVariant} = settings

export const ENV_BANNER_VISIBLE = Boolean(appVariant) && appVariant !== 'production'

/** Tells testers that this is no production build. */
export function EnvBanner() {
  const t = useT()
  const {top} = useSafeAreaInsets()
  if (!ENV_BANNER_VISIBLE) return null
  return (
    <View style={[styles.bar, {paddingTop: top + tokens.spacing.xs}]}>
      <DvText numberOfLines={1} size="xs" weight="semibold" style={styles.text}>
        {t('env.banner', {variant: String(appVariant).toUpperCase()})}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {paddingBottom: tokens.spacing.xs, paddingHorizontal: tokens.spacing.base, backgroundColor: '#EA580C'},
  text: {color: '#FFFFFF', textAlign: 'center'},
})
