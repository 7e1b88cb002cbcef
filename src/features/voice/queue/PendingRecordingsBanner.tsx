import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePendingRecordings} from './usePendingRecordings'

interface Props {
  /** At least one recording has reached the server. */
  onUploaded?: () => void
}

/** Tells of recordings that still wait on the device, and sends them. */
export function PendingRecordingsBanner(props: Props) {
  return <OwnBanner key={useIdentity()} {...props} />
}

function OwnBanner({onUploaded}: Props) {
  const t = useT()
  const {warningBg, warningText} = useColors()
  const {count, busy, retryAll} = usePendingRecordings(onUploaded)
  if (count === 0) return null
  return (
    <View style={[styles.bar, {backgroundColor: warningBg}]}>
      <DvIcon name="cloud-offline-outline" size={18} color={warningText} />
      <DvText weight="medium" numberOfLines={1} style={styles.count}>
        {t('voice.list.pendingCount', {count})}
      </DvText>
      {busy ? (
        <ActivityIndicator color={warningText} accessibilityLabel={t('voice.list.uploading')} style={styles.spinner} />
      ) : (
        <DvButton variant="text" labelStyle={{color: warningText}} onPress={() => retryAll()}>
          {t('voice.list.retryPending')}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    gap: tokens.spacing.sm,
    paddingStart: tokens.spacing.base,
    paddingEnd: tokens.spacing.xs,
  },
  count: {flex: 1},
  spinner: {marginHorizontal: tokens.spacing.lg},
})
