import {StyleSheet, View} from 'react-native'
import {useAction} from '@/core/feedback/useAction'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {CollisionItem} from './collisionService'
import type {CollisionKind} from './useCollisions'

interface CollisionCardProps {
  kind: CollisionKind
  item: CollisionItem
  onClaim: (item: CollisionItem) => Promise<void>
}

function useOwnerLine({inPublicSea, ownerName, ownerDept}: CollisionItem) {
  const t = useT()
  const dept = getLabel(ownerDept, useLanguage())
  if (inPublicSea) return t('collision.ownerPublic')
  const name = ownerName || t('collision.ownerUnknown')
  return dept ? t('collision.ownerWithDept', {name, dept}) : t('collision.ownerName', {name})
}

/** Who has one match; what lies in the pool can be claimed. */
export function CollisionCard({kind, item, onClaim}: CollisionCardProps) {
  const t = useT()
  const {borderColor} = useColors()
  const ownerLine = useOwnerLine(item)
  const [claim, claiming] = useAction('collision.claim', () => onClaim(item), {
    message: t('collision.claimFailed'),
    context: {kind},
  })
  return (
    <View style={[styles.card, {borderColor}]}>
      <View style={styles.texts}>
        <DvText weight="medium">{ownerLine}</DvText>
        <DvStatusTag
          appearance="filled"
          variant={item.inPublicSea ? 'success' : 'neutral'}
          label={t(item.inPublicSea ? 'collision.poolPublic' : 'collision.poolAssigned')}
        />
      </View>
      {item.inPublicSea ? (
        <DvButton variant="outlined" size="sm" loading={claiming} disabled={claiming} onPress={claim}>
          {t('collision.claim')}
        </DvButton>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    padding: tokens.spacing.md,
    borderWidth: 1,
    borderRadius: tokens.radius.md,
  },
  texts: {flex: 1, gap: tokens.spacing.xs},
})
