import {usePagedList} from '@/entity/list/usePagedList'
import {listDocuments, type SalesDocument, type SalesDocumentListQuery, type SalesEntity} from '@/features/sales/salesDocument'

export function useDocumentList<Entry extends SalesDocument>(entity: SalesEntity, query: SalesDocumentListQuery) {
  const load = async (page: number, pageSize: number) => {
    const {records, ...counts} = await listDocuments<Entry>(entity, {...query, page, pageSize})
    return {items: records, ...counts}
  }
  return usePagedList<Entry>([entity, query], load, {entity, keepRows: true})
}
