import {buildCardFieldRows, resolveCardFieldKeys} from './cardFields'

it.each([
  ['the defaults without a choice', 'customers', null, ['company', 'phone', 'address', 'tags']],
  ['no line for a choice of none', 'customers', [], []],
  ['known lines, each once', 'customers', ['company', 'foo', 'company', 'phone'], ['company', 'phone']],
  [
    'five at most',
    'leads',
    ['leadNo', 'whatsapp', 'email', 'owner', 'tags', 'address', 'phone'],
    ['leadNo', 'whatsapp', 'email', 'owner', 'tags'],
  ],
  ['nothing for other records', 'quotes', null, []],
])('shows %s', (_, entityType, saved, shown) => {
  expect(resolveCardFieldKeys(entityType, saved)).toEqual(shown)
})

it('leaves out a line whose value is missing, empty or of another kind', () => {
  const values: Record<string, unknown> = {company: '', phone: '+971 50 123 4567', tags: [], owner: 7, createdAt: 'today'}
  const keys = ['createdAt', 'company', 'email', 'tags', 'owner', 'foo', 'phone']
  const rows = buildCardFieldRows('customers', keys, key => values[key])
  expect(rows).toMatchObject([
    {key: 'createdAt', kind: 'text', text: 'today'},
    {key: 'phone', kind: 'phone', text: '+971 50 123 4567'},
  ])
})
