import {ScrollView, StyleSheet} from 'react-native'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {tokens} from '@/design/theme/tokens'

interface PlatformChipsProps {
  platforms: string[]
  /** Null stands for all of them. */
  value: string | null
  onChange: (platform: string | null) => void
}

export function PlatformChips({platforms, value, onChange}: PlatformChipsProps) {
  const t = useT()
  const text = useRuntimeText()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.bar}
      contentContainerStyle={styles.chips}
    >
      <DvFilterChip label={t('inbox.platformAll')} selected={value === null} onPress={() => onChange(null)} />
      {platforms.map(platform => (
        <DvFilterChip
          key={platform}
          label={text(`inbox.platform.${platform}`, platform)}
          selected={platform === value}
          onPress={() => onChange(platform === value ? null : platform)}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // The chips scroll from edge to edge, through the page's margins.
  bar: {flexGrow: 0, marginHorizontal: -tokens.spacing.base},
  chips: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base},
})
