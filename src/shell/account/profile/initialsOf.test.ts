import {initialsOf} from './initialsOf'

test.each([
  ['layla haddad', undefined, 'L'],
  ['', 'omar@orvix.demo', 'O'],
  ['   ', 'omar@orvix.demo', '?'],
  ['🦊 fox', '', '🦊'],
  [null, null, '?'],
])('the letter of %j, %j', (name, email, expected) => {
  expect(initialsOf(name, email)).toBe(expected)
})
