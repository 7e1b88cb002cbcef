import {usePagedList} from '@/entity/list/usePagedList'
import {listRevisits, type RevisitListFilter} from './revisitService'

export const useRevisitList = (filter: Omit<RevisitListFilter, 'page' | 'pageSize'>) =>
  usePagedList(filter, (page, pageSize) => listRevisits({...filter, page, pageSize}), {keepRows: true})
