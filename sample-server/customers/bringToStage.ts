import {changeRecord} from '../entity/operationLog'
import type {Session} from '../sessions'
import type {World} from '../world'
import type {Customer} from './customerRecords'

/** For the stages to which a customer comes by what is made for them, never by hand. */
export function bringToStage(world: World, session: Session, customer: Customer, status: 'order_dispatched' | 'won') {
  changeRecord(world, session, 'customers', customer, 'update', {status})
  customer.stageSince = new Date(world.now()).toISOString()
}
