import {ActivityIndicator, Platform, Pressable, RefreshControl, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface Refresh {
  onRefresh?: () => void
  refreshing: boolean
}

/**
 * `refreshControl` is for the scrolling view. A browser cannot pull a list down, so there `refreshButton`
 * stands first in its content.
 */
export function usePullToRefresh({onRefresh, refreshing}: Refresh) {
  const {primary, bgCard} = useColors()
  if (!onRefresh) return {refreshControl: undefined, refreshButton: null}
  if (Platform.OS === 'web') {
    return {refreshControl: undefined, refreshButton: <RefreshButton onRefresh={onRefresh} refreshing={refreshing} />}
  }
  const refreshControl = (
    <RefreshControl
      refreshing={refreshing}
      onRefresh={onRefresh}
      tintColor={primary}
      colors={[primary]}
      progressBackgroundColor={bgCard}
    />
  )
  return {refreshControl, refreshButton: null}
}

function RefreshButton({onRefresh, refreshing}: Required<Refresh>) {
  const t = useT()
  const {textTertiary} = useColors()
  return (
    <Pressable
      onPress={onRefresh}
      disabled={refreshing}
      accessibilityRole="button"
      aria-busy={refreshing}
      style={({pressed}) => [styles.button, pressed && styles.pressed]}
    >
      {refreshing ? (
        <ActivityIndicator size={14} color={textTertiary} />
      ) : (
        <DvIcon name="refresh" size={14} color={textTertiary} />
      )}
      <DvText variant="caption" size="xs" color="tertiary">
        {t('aiInsight.refresh')}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: tokens.spacing.xs,
    paddingVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.sm,
  },
  pressed: {opacity: 0.6},
})
