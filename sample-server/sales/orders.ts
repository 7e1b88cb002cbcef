import {bodyOf, ok} from '../answers'
import type {World} from '../world'
import {end} from './approvals/approvalRequest'
import {ruleFor} from './approvals/approvalRules'
import {checkedValues, documentRoutes, findDocument, isDayOrNull, isItems, isNumber, isTextOrNull} from './documentRoutes'
import {blankPayment, countPayment, type Payment} from './paymentRecords'
import {blankOrder, type Order} from './salesDocument'

const PAYMENT_CHECKS = {
  amount: (value: unknown) => isNumber(value) && value > 0,
  paidAt: isDayOrNull,
  method: isTextOrNull,
  remark: isTextOrNull,
}

export function orderRoutes(world: World) {
  const paymentsOf = (order: Order) => world.payments.filter(({orderId}) => orderId === order.id)

  return documentRoutes<Order>(world, {
    entity: 'orders',
    records: world.orders,
    blank: blankOrder,
    firstStatuses: ['pending', 'confirmed'],
    checks: {items: isItems, totalAmount: isNumber},
    texts: ({orderNo}) => [orderNo],
    onDelete(order) {
      // The money has come all the same: it stays with the customer.
      for (const payment of paymentsOf(order)) payment.orderId = null
      for (const request of world.approvalRequests) {
        if (request.documentId === order.id && request.status === 'pending') end(request, 'invalidated', {personId: null, at: world.now()})
      }
      for (const contract of world.contracts) if (contract.orderId === order.id) contract.orderId = null
    },
  })
    .get('/:id/payments', c => ok(c, paymentsOf(findDocument<Order>(world, c, 'orders', 'read'))))
    .post('/:id/payments', async c => {
      const order = findDocument<Order>(world, c, 'orders', 'update')
      const values = checkedValues({amount: null, ...(await bodyOf(c))}, PAYMENT_CHECKS)
      const blank = blankPayment(world.payments.length + 1, order.customerId, new Date(world.now()).toISOString())
      const payment: Payment = {...blank, ...values, orderId: order.id}
      world.payments.push(payment)
      if (ruleFor(order.workspaceId, 'payments', payment.amount)) payment.status = 'pending'
      else countPayment(order, payment)
      return ok(c, payment)
    })
}
