import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {useCardActions} from '@/entity/cardActions/useCardActions'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import {useRecordActions} from '@/entity/page/useRecordActions'

export type OpportunityPageSheet = 'edit' | 'stage' | 'transfer' | 'tags'

/** The actions at the foot of an opportunity's page, in their order: those of its card, then the page's own. */
export function useOpportunityBarActions(
  open: (sheet: OpportunityPageSheet) => void,
  writeFollowup: () => void,
  onDelete: () => void,
): DetailBarAction[] {
  const t = useT()
  const canUpdate = useAuthStore(state => userHasPermission(state.user?.role, 'opportunities', 'update'))
  const {fullActions} = useCardActions('opportunity', 'my')
  const cardActions = useRecordActions(fullActions, {
    writeFollowup: {icon: 'chatbubbles-outline', onPress: writeFollowup},
    changeStage: {icon: 'flag-outline', onPress: () => open('stage')},
    editOpportunity: {icon: 'create-outline', onPress: () => open('edit')},
    transferOwner: {icon: 'people-outline', onPress: () => open('transfer')},
    deleteOpportunity: {icon: 'trash-outline', onPress: onDelete},
  })
  if (!canUpdate) return cardActions
  return [...cardActions, {key: 'editTags', label: t('common.editTags'), icon: 'pricetags-outline', onPress: () => open('tags')}]
}
