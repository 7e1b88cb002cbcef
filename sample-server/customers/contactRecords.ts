import {createContact} from '../entity/contacts'
import {createRandom} from '../random'
import {FULL_CUSTOMER_ID, type Customer} from './customerRecords'

/** Somebody who works at a customer's company. */
interface CustomerContact {
  id: string
  customerId: string
  name: string
  position: string
  department: string | null
  phone: string
  email: string | null
  createdAt: string
}

/** Up to two for each customer that is a company. */
export function createContacts(customers: Customer[]): CustomerContact[] {
  const random = createRandom(25)
  let serial = 0
  return customers
    .filter(customer => customer.metadata.company)
    .flatMap(({id: customerId, createdAt}) =>
      Array.from({length: customerId === FULL_CUSTOMER_ID ? 25 : random.between(0, 2)}, () => {
        const culture = random.pick(['gulf', 'arabic', 'expatriate', 'vietnamese'] as const)
        const {name, phone, email} = createContact(random, culture, 5000 + ++serial)
        return {
          id: `k${1000 + serial}`,
          customerId,
          name,
          position: random.pick(['Manager', 'Buyer', 'Architect', 'Site engineer', 'Accountant']),
          department: random.pick(['Projects', 'Head office', null]),
          phone,
          email: random.chance(0.6) ? email : null,
          createdAt,
        }
      }),
    )
}
