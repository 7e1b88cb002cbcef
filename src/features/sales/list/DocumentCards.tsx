import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {ContractRecord} from '@/features/sales/contractService'
import {openDocument} from '@/features/sales/openDocument'
import type {OrderRecord} from '@/features/sales/orderService'
import type {QuoteRecord} from '@/features/sales/quoteService'
import {DocumentStatusTag} from '@/features/sales/status/DocumentStatusTag'
import {contractCardRows, orderCardData, quoteCardData} from './documentCardData'

export function QuoteCard({data}: {data: QuoteRecord}) {
  return (
    <EntityCardModern
      data={quoteCardData(data, useLanguage(), useT())}
      statusSlot={<DocumentStatusTag entity="quotes" status={data.status} />}
      onPress={id => openDocument('quotes', id)}
    />
  )
}

export function OrderCard({data}: {data: OrderRecord}) {
  return (
    <EntityCardModern
      data={orderCardData(data, useLanguage(), useT())}
      statusSlot={<DocumentStatusTag entity="orders" status={data.status} />}
      onPress={id => openDocument('orders', id)}
    />
  )
}

export function ContractCard({data, fieldKeys}: {data: ContractRecord; fieldKeys: readonly string[]}) {
  const t = useT()
  const language = useLanguage()
  return (
    <EntityCardModern
      data={{id: data.id, name: data.title || data.contractNo || t('common.filterEmptyValue')}}
      fields={contractCardRows(data, fieldKeys, language)}
      statusSlot={
        data.approvalStatus === 'pending' ? (
          <DvStatusTag label={t('approvals.status.pending')} variant="warning" size="sm" />
        ) : (
          <DocumentStatusTag entity="contracts" status={data.status} />
        )
      }
      onPress={id => openDocument('contracts', id)}
    />
  )
}
