import {changeRecord} from '../entity/operationLog'
import type {Session} from '../sessions'
import type {World} from '../world'
import type {Customer} from './customerRecords'

/** Stores a new customer, from a form or from a lead, under the next number. */
export function addCustomer(world: World, session: Session, values: Partial<Customer>): Customer {
  const serial = ++world.serials.customers
  const now = new Date(world.now()).toISOString()
  const customer: Customer = {
    id: `c${10_000 + serial}`,
    workspaceId: session.workspace.id,
    customerNo: `KH-${String(serial).padStart(5, '0')}`,
    status: 'chuxiang',
    ownerId: session.person.id,
    metadata: {},
    addressText: null,
    latitude: null,
    longitude: null,
    tagIds: [],
    aiScore: null,
    lastFollowedAt: null,
    nextFollowAt: null,
    claimedAt: null,
    createdAt: now,
    businessType: null,
    projectType: null,
    version: 1,
    stageSince: now,
    publicSeaDeptId: null,
    updatedByImport: false,
    dispatched: false,
    ...values,
  }
  world.customers.push(customer)
  changeRecord(world, session, 'customers', customer, 'create')
  return customer
}
