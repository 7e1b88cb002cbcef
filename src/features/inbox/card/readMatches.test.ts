import {readMatches} from './readMatches'

const CANDIDATES = {customers: [{id: '1', name: 'Customer'}], leads: [{id: '1', name: 'Lead'}]}

test.each([
  [{}, null],
  [{leadId: '1'}, {type: 'lead', id: '1', name: 'Lead'}],
  [{customerId: '1', leadId: '1'}, {type: 'customer', id: '1', name: 'Customer'}],
  [{customerId: '2'}, {type: 'customer', id: '2'}],
])('with %j the linked record is %j', (links, linked) => {
  expect(readMatches({...CANDIDATES, ...links}).linked).toEqual(linked)
})
