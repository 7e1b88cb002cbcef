import type {FieldConfig} from '@/entity/fields/fieldConfigService'

/** What a form holds, by field key. */
export type FieldValues = Record<string, unknown>

/** Whether a field shows: always without a condition, else when the field that it names holds one of its values. */
export type VisibilityRule = (condition: FieldConfig['visibilityCondition'], values: FieldValues) => boolean

const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : [value])
const asTexts = (value: unknown) => asList(value).map(entry => String(entry ?? ''))
const overlap = (expected: unknown[], held: unknown[]) => held.some(entry => expected.includes(entry))
const commaItems = (value: unknown) =>
  typeof value === 'string' && value.includes(',') ? value.split(',').map(item => item.trim()) : null

function ruleOf(matches: (expected: unknown, held: unknown) => boolean): VisibilityRule {
  return (condition, values) => !condition?.fieldKey || matches(condition.value, values[condition.fieldKey])
}

/** Both sides as texts, so 3 is "3"; "a, b" is a list, without its empty items. */
export const matchesVisibility = ruleOf((expected, held) =>
  overlap(commaItems(expected)?.filter(Boolean) ?? asTexts(expected), asTexts(held)),
)

/** Values as they are, so 3 is not "3". Only "a, b" is a list of texts, and "a," also holds for no value. */
export const matchesExactlyOrCommaList = ruleOf((expected, held) => {
  const items = commaItems(expected)
  return items ? overlap(items, asTexts(held)) : overlap(asList(expected), asList(held))
})

/** Values as they are, and a comma separates nothing. */
export const matchesExactly = ruleOf((expected, held) => overlap(asList(expected), asList(held)))
