import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** A piece of the kit under its name. */
export function Group({name, children}: {name: string; children: ReactNode}) {
  const {borderColor} = useColors()
  return (
    <View role="region" aria-label={name} style={[styles.group, {borderTopColor: borderColor}]}>
      <DvText variant="code" color="tertiary">
        {name}
      </DvText>
      {children}
    </View>
  )
}

/** States of a piece side by side. */
export function States({children}: {children: ReactNode}) {
  return <View style={styles.states}>{children}</View>
}

const styles = StyleSheet.create({
  group: {gap: tokens.spacing.md, paddingTop: tokens.spacing.sm, borderTopWidth: StyleSheet.hairlineWidth},
  states: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: tokens.spacing.md},
})
