import {flattenDepartments} from './flattenDepartments'

/** "b<a" is b below a. */
const listOf = (text: string) =>
  text.split(' ').map(entry => {
    const [id = '', parentId] = entry.split('<')
    return {id, parentId}
  })

it.each([
  ['children follow their parent', 'c<b d b<a a e<a', 'd0 a0 b1 c2 e1'],
  ['a missing parent makes a root', 'a<gone b<a', 'a0 b1'],
  ['a closed cycle is left out', 'a<b b<a c d<d', 'c0'],
  ['a cycle with a way in ends', 'a b<a a<b', 'a0 b1'],
  ['one that is listed twice shows where it is reached first', 'a b c<b c<a', 'a0 c1 b0'],
])('%s', (_, departments, rows) => {
  expect(flattenDepartments(listOf(departments), 'en').map(({label, depth}) => label + depth)).toEqual(rows.split(' '))
})

it('names a department in the language of the app', () => {
  expect(flattenDepartments([{id: 'a', name: {en: 'Sales', vi: 'Kinh doanh'}}], 'vi')[0]?.label).toBe('Kinh doanh')
})
