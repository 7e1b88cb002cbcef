import {useEntityPermissions} from '@/core/identity/useEntityPermissions'
import {useT} from '@/core/language/useT'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {useColors} from '@/design/theme/useColors'
import {refreshLists} from '@/entity/list/announcements'
import type {Loaded} from '@/entity/loading/useLoaded'
import {useRecordDeletion} from '@/entity/page/useRecordDeletion'
import {deleteContract} from '@/features/sales/contractService'
import {deleteOrder} from '@/features/sales/orderService'
import {deleteQuote} from '@/features/sales/quoteService'
import type {SalesEntity} from '@/features/sales/salesDocument'
import type {DetailActionProps} from './DetailAction'

type PageSheet = 'edit' | 'status' | 'tags' | 'payment' | 'submit'

/** False where it isn't offered. */
export type OfferedAction = DetailActionProps | false

const DELETIONS = {
  contracts: deleteContract,
  async orders(id: string) {
    await deleteOrder(id)
    // Its payments wait for no approval any more, and stay with the customer.
    refreshLists('approvals')
    refreshLists('payments')
  },
  quotes: deleteQuote,
}

/** What the three documents' pages do alike: one open sheet, four actions, and a reload after each change. */
export function useDocumentPage<Shown>(entity: SalesEntity, id: string, record: Loaded<Shown | null>) {
  const t = useT()
  const {danger} = useColors()
  const {canUpdate, canDelete, canEditTags} = useEntityPermissions(entity)
  const sheets = useOpenSheet<PageSheet>()
  const [askToDelete] = useRecordDeletion(entity, id, DELETIONS[entity], {
    title: t(`${entity}.deleteTitle`),
    body: t(`${entity}.deleteBody`),
    confirmText: t('common.delete'),
    success: t(`${entity}.edit.saveSuccess`),
  })

  const open = (kind: PageSheet) => () => sheets.open(kind)
  const reload = () => void record.reload()
  const actions: Record<'edit' | 'status' | 'tags' | 'remove', OfferedAction> = {
    edit: canUpdate && {icon: 'create-outline', label: t(`${entity}.actions.edit`), onPress: open('edit')},
    status: canUpdate && {icon: 'swap-horizontal', label: t(`${entity}.actions.changeStatus`), onPress: open('status')},
    tags: canEditTags && {icon: 'pricetags-outline', label: t('common.editTags'), onPress: open('tags')},
    remove: canDelete && {icon: 'trash-outline', label: t(`${entity}.actions.delete`), color: danger, onPress: askToDelete},
  }

  return {
    entity,
    id,
    record,
    canUpdate,
    actions,
    reload,
    open,
    propsOf: sheets.propsOf,
    /** For each `EntityAttachmentCard`. */
    files: {target: {entity, id}, disabled: !canUpdate, onChanged: reload},
  }
}
