import {listOrders} from '@/features/sales/orderService'
import {OrderCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function OrdersScreen() {
  return <DocumentListPage entity="orders" load={listOrders} renderCard={order => <OrderCard data={order} />} />
}
