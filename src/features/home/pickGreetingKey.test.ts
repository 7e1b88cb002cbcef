/*
 * Checks the first and last hour of each greeting, both included; "Night" runs past midnight.
 */
import {pickGreetingKey} from './pickGreetingKey'

it.each([
  ['Morning', 5, 11],
  ['Afternoon', 12, 17],
  ['Evening', 18, 22],
  ['Night', 23, 4],
])('"%s" lasts from %i to %i', (name, first, last) => {
  expect([pickGreetingKey(first), pickGreetingKey(last)]).toEqual([`home.greeting${name}`, `home.greeting${name}`])
})
