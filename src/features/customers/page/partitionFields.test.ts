import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {partitionFields} from './partitionFields'

const field = (key: string, more?: Partial<FieldConfig>): FieldConfig => ({key, type: 'text', label: {}, ...more})

test('each field has one place, whichever way its key is written', () => {
  const profileFields = [field('late'), field('Phone_Number'), field('status'), field('Customer-No', {sortOrder: 998})]
  const {profile, profileKeys, basic} = partitionFields(profileFields, [
    ...profileFields,
    field('last', {sortOrder: 1000}),
    field('source'),
    field('company_name'),
    field('region'),
    field('hidden', {showInForm: false}),
    field('points', {type: 'computed'}),
  ])
  expect(profile.map(({key}) => key)).toEqual(['Customer-No', 'late'])
  expect([...profileKeys]).toEqual(['customerno', 'late'])
  expect(basic.map(({key}) => key)).toEqual(['source', 'last'])
})
