import {Pressable, StyleSheet, View} from 'react-native'
import {useRTL} from '@/core/language/useRTL'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

interface HintLinkProps {
  hint: string
  link: string
  disabled: boolean
  onPress: () => void
}

/** The way from signing in to registering, and back. */
export function HintLink({hint, link, disabled, onPress}: HintLinkProps) {
  const {flex} = useRTL()
  return (
    <View style={[styles.row, {flexDirection: flex}]}>
      <DvText variant="caption" color="secondary">
        {hint}
      </DvText>
      <Pressable accessibilityRole="link" disabled={disabled} onPress={onPress} style={styles.link}>
        <DvText variant="caption" color="brand" weight="semibold">
          {link}
        </DvText>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', columnGap: tokens.spacing.xs},
  link: {minHeight: tokens.touchTarget.min, justifyContent: 'center'},
})
