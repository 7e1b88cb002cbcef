/** Nothing, an empty list or a record without keys: no condition. `false`, 0 and "" are values. */
const isUnset = (value: unknown) =>
  value === undefined || value === null || (typeof value === 'object' && Object.keys(value).length === 0)

const keeping = <Filter extends object>(filter: Filter, keeps: (key: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(filter).filter(([key, value]) => keeps(key, value))) as Partial<Filter>

export const withoutUnset = <Filter extends object>(filter: Filter) => keeping(filter, (_, value) => !isUnset(value))

/** What begins with "_" only serves the controls of the sheet. */
export const stripLocalKeys = <Filter extends object>(filter: Filter) => keeping(filter, key => !key.startsWith('_'))

/** By this a dropdown knows whether a filter is exactly one of its entries. The badge counts otherwise. */
export const countMeaningful = (filter: object) => Object.keys(withoutUnset(stripLocalKeys(filter))).length
