import {ActivityIndicator, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** Stands in the place of what a sheet or a section is loading. */
export function DvSpinner() {
  const t = useT()
  const {primary} = useColors()
  return <ActivityIndicator color={primary} accessibilityLabel={t('common.loading')} style={styles.spinner} />
}

const styles = StyleSheet.create({spinner: {marginVertical: tokens.spacing['2xl']}})
