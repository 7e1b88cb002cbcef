import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {holdToastsAtTop} from '@/design/layers/useToastsAtTop'
import {tokens} from '@/design/theme/tokens'

/** Stands where a list to pick from has no rows to show. */
export function PickNotice({text, onRetry}: {text: string; onRetry?: () => void}) {
  const t = useT()
  const hasRetry = onRetry !== undefined
  // In a low sheet the failure's toast would lie over Retry.
  useEffect(() => (hasRetry ? holdToastsAtTop() : undefined), [hasRetry])
  return (
    <View style={styles.notice}>
      <DvText variant="caption" color="tertiary" accessibilityLiveRegion="polite" style={styles.text}>
        {text}
      </DvText>
      {onRetry && (
        <DvButton variant="outlined" size="sm" onPress={onRetry}>
          {t('common.retry')}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  notice: {alignItems: 'center', gap: tokens.spacing.md, padding: tokens.spacing['2xl']},
  text: {textAlign: 'center'},
})
