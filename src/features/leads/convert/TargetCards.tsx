import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {ConversionTarget} from './useConversionTarget'

const TARGETS = [
  {target: 'me', icon: 'person-outline', label: 'leads.convertSheet.targetMe'},
  {target: 'publicSea', icon: 'albums-outline', label: 'leads.convertSheet.targetPublicSea'},
] as const

interface TargetCardsProps {
  value: ConversionTarget
  onChange: (target: ConversionTarget) => void
}

export function TargetCards({value, onChange}: TargetCardsProps) {
  const t = useT()
  const {primary, borderColor, textSecondary} = useColors()
  return (
    <View role="radiogroup" style={styles.cards}>
      {TARGETS.map(({target, icon, label}) => {
        const chosen = target === value
        return (
          <Pressable
            key={target}
            accessibilityRole="radio"
            aria-checked={chosen}
            onPress={() => onChange(target)}
            style={[styles.card, {borderColor: chosen ? primary : borderColor}]}
          >
            {chosen && <Tint color={primary} />}
            <DvIcon name={icon} size={20} color={chosen ? primary : textSecondary} />
            <DvText size="sm" weight="medium" color={chosen ? 'brand' : 'primary'} style={styles.label}>
              {t(label)}
            </DvText>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  cards: {flexDirection: 'row', gap: tokens.spacing.md},
  card: {
    flex: 1,
    alignItems: 'center',
    gap: tokens.spacing.xs,
    padding: tokens.spacing.md,
    borderWidth: 1,
    borderRadius: tokens.radius.md,
    overflow: 'hidden',
  },
  label: {textAlign: 'center'},
})
