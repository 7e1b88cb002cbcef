import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import {useRecordActions} from '@/entity/page/useRecordActions'
import {useOpportunityCardActions} from '@/features/opportunities/actions/useOpportunityCardActions'

export type OpportunityPageSheet = 'edit' | 'stage' | 'transfer' | 'tags'

/** The actions at the foot of an opportunity's page, in their order: those of its card, then the page's own. */
export function useOpportunityBarActions(
  open: (sheet: OpportunityPageSheet) => void,
  writeFollowup: () => void,
  onDelete: () => void,
): DetailBarAction[] {
  const t = useT()
  const canUpdate = useAuthStore(state => userHasPermission(state.user?.role, 'opportunities', 'update'))
  const {fullActions} = useOpportunityCardActions()
  const oppCardActions = useRecordActions(fullActions, {
    writeFollowup: {icon: 'chatbubbles-outline', onPress: writeFollowup},
    changeStage: {icon: 'flag-outline', onPress: () => open('stage')},
    editOpportunity: {icon: 'create-outline', onPress: () => open('edit')},
    transferOwner: {icon: 'people-outline', onPress: () => open('transfer')},
    deleteOpportunity: {icon: 'trash-outline', onPress: onDelete},
  })
  if (!canUpdate) return oppCardActions
  return [...oppCardActions, {key: 'editTags', label: t('common.editTags'), icon: 'pricetags-outline', onPress: () => open('tags')}]
}
