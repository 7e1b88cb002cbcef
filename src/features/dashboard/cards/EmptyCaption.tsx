import {StyleSheet, View} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {NO_FIGURE} from '@/features/dashboard/dashboardFormat'

export interface EmptyCaptionProps {
  text?: string
  height?: number
  /** There when it couldn't be loaded: it says so then, and can be asked for again. */
  onRetry?: () => void
}

/** Stands where a ranking, funnel or chart has nothing to show. */
export function EmptyCaption({text, height, onRetry}: EmptyCaptionProps) {
  const t = useT()
  return (
    <View style={[styles.box, {height}]}>
      <DvText variant="caption" color="tertiary" style={styles.text}>
        {onRetry ? t('common.loadFailed') : (text ?? NO_FIGURE)}
      </DvText>
      {onRetry && (
        <DvButton variant="text" size="sm" onPress={retrying(onRetry)} style={styles.retry}>
          {t('common.retry')}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {justifyContent: 'center', paddingVertical: tokens.spacing.base},
  text: {textAlign: 'center'},
  retry: {alignSelf: 'center'},
})
