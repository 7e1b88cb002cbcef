import {fieldsIn, textIn} from '@/core/http/listIn'
import type {Translate} from '@/core/language/i18n'
import type {FieldConfig, FieldType} from '@/entity/fields/fieldConfigService'
import {hasNoValue, isEmptyValue, type FormRules} from '@/entity/form/useFieldForm'

const OWN_FIELDS = [
  ['companyName', 'text', 'companyName'],
  ['contactPhone', 'phone', 'contactPhone'],
  ['acceptVerifyPhone', 'phone', 'acceptVerifyPhone'],
  ['contactEmail', 'email', 'contactEmail'],
  ['region', 'region', 'address'],
  ['status', 'select', 'initialStatus'],
  ['signedAt', 'date', 'signedAt'],
  ['signedBy', 'select', 'signedBy'],
  ['partnerCategories', 'multiSelect', 'partnerCategories'],
  ['projectTypes', 'multiSelect', 'projectTypes'],
  ['companyScale', 'select', 'companyScale'],
  ['partnerCityIds', 'multiSelect', 'partnerCityIds'],
  ['yearsInBusiness', 'number', 'yearsInBusiness'],
] as const satisfies [key: string, type: FieldType, label: string][]

const ALWAYS_REQUIRED = ['companyName', 'region', 'signedBy']

/** The form's own rows, in their order. Of the workspace's `config` they take only what it makes required. */
export function partnerFields(config: readonly FieldConfig[], editing: boolean, t: Translate): FieldConfig[] {
  const required = config
    .filter(({isBuiltin, isRequired, key}) => isBuiltin && isRequired && key !== 'status')
    .map(({key}) => (key === 'categories' ? 'partnerCategories' : key))
  const statuses = [
    {value: 'active', label: {en: t('partners.statusActiveOption')}},
    {value: 'pending', label: {en: t('partners.statusPendingOption')}},
  ]
  return OWN_FIELDS.map(([key, type, label]) => ({
    key,
    type,
    label: {en: t(`partners.fields.${label}`)},
    isRequired: ALWAYS_REQUIRED.includes(key) || required.includes(key),
    ...(key === 'status' && {options: statuses, showInForm: !editing}),
  }))
}

const PHONE = /^[\d\s\-+()]{8,30}$/
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

export const OWN_RULES: FormRules = {
  topKeys: OWN_FIELDS.map(([key]) => key),
  offers: () => true,
  isEmpty: (value, {type}) => isEmptyValue(type === 'region' ? fieldsIn(value).country : value),
  objectionTo(value, {type}) {
    if (hasNoValue(value)) return null
    if (type === 'phone' && !PHONE.test(textIn(value))) return 'partners.phoneInvalid'
    return type === 'email' && !EMAIL.test(textIn(value)) ? 'common.emailInvalid' : null
  },
}

export const CUSTOM_RULES: FormRules = {
  offers: ({isBuiltin, type}) => !isBuiltin && type !== 'computed',
  isEmpty: hasNoValue,
  missingOrder: 0,
}
