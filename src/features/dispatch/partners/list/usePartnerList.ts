import {usePagedList} from '@/entity/list/usePagedList'
import {listPartnerships, type PartnershipListQuery} from '@/features/dispatch/partnershipService'

export const usePartnerList = (providerId: string, query: PartnershipListQuery) =>
  usePagedList(
    [providerId, query],
    (page, pageSize, options) => listPartnerships(providerId, {...query, page, pageSize}, options),
    {entity: 'partnerships', keepRows: true},
  )
