import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {onlyOnce} from '@/core/http/onlyOnce'
import {usePartnershipPermissions} from '@/core/identity/usePartnershipPermissions'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {getFieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import {useRecordDeletion} from '@/entity/page/useRecordDeletion'
import {
  deletePartnership,
  getPartnership,
  partnershipDisplayName,
  transitionPartnership,
  type PartnershipTransition,
} from '@/features/dispatch/partnershipService'
import {PARTNER_ACTION_ICONS, partnerActions, type PartnerDetailAction} from './partnerActions'

const RESULTS = {approve: 'active', suspend: 'suspended', resume: 'active', terminate: 'terminated'}

/** One partner with the workspace's fields, and the actions of its bar. */
export function usePartnerDetail(id: string, onEdit: () => void) {
  const t = useT()
  const rights = usePartnershipPermissions()
  const providerId = rights.providerId ?? ''
  const enabled = Boolean(providerId && id)
  const {data: fields = []} = useLoaded(providerId, options => getFieldConfig('partnerships', options), {enabled})
  const record = useLoaded([providerId, id], options => getPartnership(providerId, id, options), {enabled, entity: 'partnerships'})
  const partner = record.data
  const name = partner ? partnershipDisplayName(partner) : ''
  const load = () => void record.reload()

  const questionOf = (action: Exclude<PartnerDetailAction, 'edit'>) => ({
    title: t(`partners.confirm.${action}.title`),
    body: t(`partners.confirm.${action}.body`, {name}),
    confirmText: t(`partners.action.${action}`),
  })

  const [transition, changing] = useAction('partnerDetail.transition', (action: PartnershipTransition) =>
    onlyOnce(
      `${action} ${id}`,
      () => transitionPartnership(providerId, id, action),
      async () => (await getPartnership(providerId, id))?.status === RESULTS[action],
    ).then(
      () => {
        showToast({message: t('common.actionSuccess'), kind: 'success'})
        load()
      },
      error => reportFailure('partnerDetail.transition', error, {context: {action}}),
    ),
  )
  const [askToDelete, deleting] = useRecordDeletion('partnerships', id, () => deletePartnership(providerId, id), {
    ...questionOf('delete'),
    success: t('common.actionSuccess'),
  })

  function start(action: PartnerDetailAction) {
    if (action === 'edit') onEdit()
    else if (action === 'delete') askToDelete()
    else showConfirm({...questionOf(action), destructive: action === 'terminate', onConfirm: () => transition(action)})
  }

  return {
    providerId,
    record,
    profileFields: fields.filter(({showInProfile, type}) => showInProfile && type !== 'computed'),
    name,
    load,
    // During a reload the bar still offers what has just been done.
    actionLoading: changing || deleting || record.loading,
    actions: partnerActions(partner?.status, rights).map(key => ({
      key,
      label: t(`partners.action.${key}`),
      icon: PARTNER_ACTION_ICONS[key],
      onPress: () => start(key),
    })),
  }
}
