import {useAction} from '@/core/feedback/useAction'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import type {CollisionItem} from './collisionService'
import {MatchBox} from './MatchBox'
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
  const ownerLine = useOwnerLine(item)
  const [claim, claiming] = useAction('collision.claim', () => onClaim(item), {
    message: t('collision.claimFailed'),
    context: {kind},
  })
  const action = {label: t('collision.claim'), loading: claiming, disabled: claiming, onPress: claim}
  return (
    <MatchBox action={item.inPublicSea ? action : undefined}>
      <DvText weight="medium">{ownerLine}</DvText>
      <DvStatusTag
        appearance="filled"
        variant={item.inPublicSea ? 'success' : 'neutral'}
        label={t(item.inPublicSea ? 'collision.poolPublic' : 'collision.poolAssigned')}
      />
    </MatchBox>
  )
}
