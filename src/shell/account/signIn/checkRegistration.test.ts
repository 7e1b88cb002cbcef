import {checkRegistration, isEmail, type Registration} from './checkRegistration'

const GOOD: Registration = {
  tenantName: 'Gulf Trading',
  name: 'Layla',
  email: 'layla@gulf.example',
  code: '123456',
  password: 'orvix2026',
}

const entries: [entry: Partial<Registration>, errors: object][] = [
  [{}, {}],
  [{password: 'a1 b2 c3', code: ' 123456 '}, {}],
  [{tenantName: '  ', name: ' '}, {tenantName: 'auth.signup.tenantNameRequired', name: 'auth.signup.nameRequired'}],
  [{code: '12345'}, {code: 'auth.signup.codeInvalid'}],
  ...['abcdefgh', '12345678', 'abcde12', 'éééééé12', ''].map((password): [Partial<Registration>, object] => [
    {password},
    {password: 'auth.signup.passwordPolicy'},
  ]),
]

it.each(entries)('marks every wrong field of %j', (entry, errors) => {
  expect(checkRegistration({...GOOD, ...entry})).toEqual(errors)
})

it.each([
  ['a@b.c', true],
  [' Layla@Gulf.example ', true],
  ['a@b', false],
  ['a@b.', false],
  ['a@.c', false],
  ['@b.c', false],
  ['a b@c.d', false],
  ['a@b@c.d', false],
])('takes "%s" for an e-mail address: %s', (text, is) => expect(isEmail(text)).toBe(is))
