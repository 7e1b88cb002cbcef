import type {OrderRecord} from '@/features/sales/orderService'
import {OrderCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function OrdersScreen() {
  return <DocumentListPage<OrderRecord> entity="orders" renderCard={order => <OrderCard data={order} />} />
}
