import {permitted} from '../access'
import {ok, Refusal} from '../answers'
import {bringToStage} from '../customers/bringToStage'
import type {Session} from '../sessions'
import type {World} from '../world'
import {ruleFor} from './approvals/approvalRules'
import {customerOf, documentRoutes, findDocument, isDayOrNull, isNumber, isTextOrNull, originOf, viewOf} from './documentRoutes'
import type {DocumentKind} from './documentRoutes'
import {blankContract, blankOrder, type Contract, type Quote} from './salesDocument'
import {USUAL_TERMS} from './salesFields'

export function contractRoutes(world: World) {
  const quoteOf = ({quoteId}: Contract) => world.quotes.find(({id}) => id === quoteId)
  function onCreate(contract: Contract, session: Session) {
    const customer = customerOf(world, contract)
    if (customer) bringToStage(world, session, customer, 'won')
  }
  const kind: DocumentKind<Contract> = {
    entity: 'contracts',
    records: world.contracts,
    blank: blankContract,
    firstStatuses: ['draft', 'pending_sign'],
    checks: {
      title: isTextOrNull,
      totalAmount: value => value === null || isNumber(value),
      signedAt: isDayOrNull,
      effectiveAt: isDayOrNull,
      expireAt: isDayOrNull,
    },
    texts: ({contractNo, title}) => [contractNo, title],
    guard({approvalStatus}) {
      if (approvalStatus === 'pending') throw new Refusal(409, 'inApproval')
    },
    verify({id, workspaceId, status, totalAmount}) {
      const arrives = status === 'pending_sign' && world.contracts.find(stored => stored.id === id)?.status !== status
      const isApproved = world.approvalRequests.some(
        request => request.entityId === id && request.status === 'approved' && request.amount === totalAmount,
      )
      if (arrives && !isApproved && ruleFor(workspaceId, 'contracts', totalAmount)) throw new Refusal(422, 'needsApproval')
    },
    onCreate,
    shown(contract) {
      const quote = quoteOf(contract)
      return {quote: quote ? {id: quote.id, quoteNo: quote.quoteNo} : null}
    },
  }

  return documentRoutes(world, kind)
    .post('/from-quote/:id', c => {
      const session = permitted(c, 'contracts', 'create')
      const {id: quoteId, customerId, totalAmount} = findDocument<Quote>(world, c, 'quotes', 'read')
      const origin = originOf(world, 'contracts', session, customerId)
      const contract = {...blankContract(origin), quoteId, totalAmount, metadata: {...USUAL_TERMS}}
      world.contracts.push(contract)
      onCreate(contract, session)
      return ok(c, viewOf(world, kind, contract))
    })
    .post('/:id/create-order', c => {
      const session = permitted(c, 'orders', 'create')
      const contract = findDocument<Contract>(world, c, 'contracts', 'read')
      if (contract.orderId || contract.status === 'terminated') throw new Refusal(409, 'noFurtherOrder')
      const origin = originOf(world, 'orders', session, contract.customerId)
      const items = quoteOf(contract)?.items ?? []
      const totalAmount = contract.totalAmount ?? items.reduce((sum, {amount}) => sum + amount, 0)
      const order = {...blankOrder(origin), totalAmount, items}
      world.orders.push(order)
      contract.orderId = order.id
      return ok(c, {id: order.id, orderNo: order.orderNo})
    })
}
