import {StyleSheet} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** Stands above the rows of one group. */
export function GroupHeading({caption}: {caption: string}) {
  return (
    <DvText role="heading" variant="caption" size="xs" weight="semibold" color="secondary" style={styles.heading}>
      {caption}
    </DvText>
  )
}

const styles = StyleSheet.create({heading: {paddingVertical: tokens.spacing.sm, textTransform: 'uppercase'}})
