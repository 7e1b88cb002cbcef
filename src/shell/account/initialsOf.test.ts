import {initialsOf} from './initialsOf'
import {roleLabelOf} from './roleLabelOf'

test.each([
  ['layla haddad', undefined, 'L'],
  ['', 'omar@orvix.demo', 'O'],
  ['   ', 'omar@orvix.demo', '?'],
  ['🦊 fox', '', '🦊'],
  [null, null, '?'],
])('the letter of %j, %j', (name, email, expected) => {
  expect(initialsOf(name, email)).toBe(expected)
})

test.each([
  [null, null],
  ['', null],
  ['Sales', 'Sales'],
  [{name: {en: 'Sales', zh: '销售'}}, '销售'],
  [{name: {en: ''}}, null],
  [{id: 'role'}, null],
])('the name of the role %j', (role, expected) => {
  expect(roleLabelOf(role, 'zh')).toBe(expected)
})
