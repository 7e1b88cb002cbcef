import {hasStatus} from '@/entity/list/hasStatus'
import {usePagedList} from '@/entity/list/usePagedList'
import {listPartnerships, type PartnershipListQuery, type PartnershipRecord} from '@/features/dispatch/partnershipService'

export const usePartnerList = (providerId: string, query: PartnershipListQuery) =>
  usePagedList<PartnershipRecord>(
    [providerId, query],
    (page, pageSize, options) => listPartnerships(providerId, {...query, page, pageSize}, options),
    {entity: 'partnerships', belongs: hasStatus(query.status), keepRows: true},
  )
