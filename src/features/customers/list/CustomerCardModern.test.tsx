import {render, screen} from '@testing-library/react-native'
import {tokens} from '@/design/theme/tokens'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {CustomerCardModern, type CustomerCardModernProps} from './CustomerCardModern'
import {toCardData} from './customerCardData'
import type {CustomerRecord} from '@/features/customers/customerService'

const stages: FieldOption[] = [
  {value: 'survey', label: {zh: '量房', vi: 'Khảo sát'}},
  {value: 'signed', label: {en: 'Signed'}, isTerminal: true, terminalKind: 'won'},
  {value: 'lost', label: {en: 'Lost'}, isTerminal: true, terminalKind: 'churned'},
  {value: 'draft', label: {en: ''}},
]

function show(record: Partial<CustomerRecord>, props: Partial<CustomerCardModernProps<never>> = {}) {
  const data = toCardData({id: 'c1', metadata: {name: 'Amna'}, ...record}, 'Unnamed customer', 'en')
  render(<CustomerCardModern data={data} fieldKeys={[]} statusOptions={stages} {...props} />)
  return screen.getAllByText(/./).map(({children}) => children.join(''))
}

const {success, info} = tokens.colors.palette
const neutral = tokens.colors.light.textTertiary

it.each([
  ['survey', '量房', info],
  ['signed', 'Signed', success],
  ['lost', 'Lost', neutral],
  ['draft', 'draft', info],
  ['won', 'Won', info],
  ['unheard-of', 'unheard-of', info],
])('the stage "%s" reads %s', (status, label, dot) => {
  expect(show({status})).toEqual(['Amna', label])
  expect(JSON.stringify(screen.toJSON())).toContain(`"backgroundColor":"${dot}"`)
})

it.each<[string, Partial<CustomerRecord>, Partial<CustomerCardModernProps<never>>, string[]]>([
  ['no stage where it is hidden', {status: 'signed'}, {hideStatusTag: true}, []],
  ['no line for what is missing', {claimedAt: null}, {fieldKeys: ['phone', 'claimedAt']}, []],
  [
    'the chosen lines in their order',
    {customerNo: 'KH-7', owner: {id: 'u1', name: 'Layla'}, createdAt: '2026-03-04'},
    {fieldKeys: ['createdAt', 'owner', 'customerNo', 'unknown']},
    ['03/04/2026', 'Layla', 'KH-7'],
  ],
])('a card has %s', (_, record, props, lines) => {
  expect(show(record, props)).toEqual(['Amna', ...lines])
})
