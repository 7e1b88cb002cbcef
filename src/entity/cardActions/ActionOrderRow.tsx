import {View} from 'react-native'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ioniconForAction} from '@/entity/card/ioniconForAction'
import {actionLabelOf, findAction, isPublicSeaOnly, type ActionEntity} from './actionRegistry'

interface ActionOrderRowProps {
  entityType: ActionEntity
  actionKey: string
  isPrimary: boolean
}

export function ActionOrderRow({entityType, actionKey, isPrimary}: ActionOrderRowProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const styles = useStyles()
  const {danger, textSecondary, textTertiary} = useColors()
  const {icon = '', isDestructive = false} = findAction(entityType, actionKey) ?? {}
  const isFixed = isPublicSeaOnly(entityType, actionKey)
  const badge = isFixed ? 'publicSeaOnly' : isPrimary ? 'primaryBadge' : isDestructive ? 'destructiveTag' : null
  return (
    <View accessible style={styles.row}>
      <View style={isFixed && styles.dimmed}>
        <DvIcon name="reorder-three-outline" size={20} color={textTertiary} />
      </View>
      <DvIcon name={ioniconForAction(icon)} size={18} color={isDestructive ? danger : textSecondary} />
      <DvText
        weight={isPrimary ? 'semibold' : 'regular'}
        numberOfLines={2}
        style={[styles.label, isDestructive && {color: danger}]}
      >
        {actionLabelOf(runtimeText, actionKey)}
      </DvText>
      {badge && (
        <DvText variant="caption" size="xs" weight="medium" numberOfLines={1} style={[styles.badge, styles[badge]]}>
          {t(`cardActions.preferenceSettings.${badge}`)}
        </DvText>
      )}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md, paddingHorizontal: tokens.spacing.sm},
  dimmed: {opacity: 0.3},
  label: {flex: 1},
  badge: {paddingHorizontal: tokens.spacing.sm, paddingVertical: 2, borderRadius: tokens.radius.sm, overflow: 'hidden'},
  publicSeaOnly: {color: colors.textSecondary, backgroundColor: colors.bgHover},
  primaryBadge: {color: colors.primaryText, backgroundColor: colors.primary},
  destructiveTag: {color: colors.dangerText, backgroundColor: colors.dangerBg},
}))
