import {roleLabelOf} from './roleLabelOf'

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
