import {useLanguage, useT} from '@/core/language/useT'
import {useHiddenAssistant} from '@/entity/ai/useHiddenAssistant'
import {getFieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import {useRecordDeletion} from '@/entity/page/useRecordDeletion'
import {useReloadAfterHandOver} from '@/entity/page/useReloadAfterHandOver'
import {deleteOpportunity, getOpportunity, type OpportunityRecord} from '@/features/opportunities/opportunityService'

/** One opportunity with the workspace's profile fields, and its deletion. */
export function useOpportunityDetail(id: string) {
  const t = useT()
  const {data: fields = []} = useLoaded('opportunities', options => getFieldConfig('opportunities', options))
  const record = useLoaded([id, useLanguage()], options => getOpportunity(id, options), {keepData: true, entity: 'opportunities'})
  useHiddenAssistant()

  const [handleDelete, actionLoading] = useRecordDeletion('opportunities', id, deleteOpportunity, {
    title: t('opportunities.action.deleteConfirmTitle'),
    body: t('opportunities.action.deleteConfirmBody', {name: record.data?.name || t('common.filterEmptyValue')}),
    confirmText: t('common.delete'),
    success: t('common.actionSuccess'),
  })
  const load = () => void record.reload()
  const onHandedOver = useReloadAfterHandOver('opportunities', id, record, getOpportunity)

  return {
    record,
    load,
    onHandedOver,
    /** Shows what a change has answered; a success without the opportunity has it read again. */
    show: (changed?: OpportunityRecord | null) => (changed ? record.replace(changed) : load()),
    profileFields: fields.filter(field => field.showInProfile === true),
    handleDelete,
    actionLoading,
  }
}
