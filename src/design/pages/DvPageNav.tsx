import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvNavBackButton, type DvNavBackButtonProps} from './DvNavBackButton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DvPageNavProps extends DvNavBackButtonProps {
  title: string
  right?: ReactNode
}

export function DvPageNav({title, onBack, hideBack, right}: DvPageNavProps) {
  const {bgCard, divider} = useColors()
  return (
    <View style={[styles.row, {backgroundColor: bgCard, borderBottomColor: divider}]}>
      <DvNavBackButton onBack={onBack} hideBack={hideBack} />
      <DvText variant="subtitle" weight="semibold" color="title" numberOfLines={1} role="heading" style={styles.title}>
        {title}
      </DvText>
      {right ?? <View style={styles.spacer} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: 52,
    paddingHorizontal: tokens.spacing.base,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: {flex: 1},
  spacer: {width: 24},
})
