import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {NO_FIGURE} from '@/features/dashboard/dashboardFormat'

/** Stands where a ranking, funnel or chart has nothing to show. */
export function EmptyCaption({text, height}: {text?: string; height?: number}) {
  return (
    <View style={[styles.box, {height}]}>
      <DvText variant="caption" color="tertiary" style={styles.text}>
        {text ?? NO_FIGURE}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {justifyContent: 'center', paddingVertical: tokens.spacing.base},
  text: {textAlign: 'center'},
})
