import type {AiExtractResult} from '@/entity/ai/aiTextService'
import {hasNoValue} from '@/entity/form/useFieldForm'

/** What is ticked of an extraction: keys of its values, and keys of its conflicts. */
export interface AiExtractChoice {
  keys: string[]
  conflicts: string[]
}

export const firstChoice = ({extracted}: AiExtractResult): AiExtractChoice => ({
  keys: Object.keys(extracted),
  conflicts: [],
})

/** What goes into the form. A ticked conflict wins over a value of the same key. */
export const chosenValues = ({extracted, conflicts}: AiExtractResult, choice: AiExtractChoice): Record<string, unknown> =>
  Object.fromEntries([
    ...Object.entries(extracted).filter(([key]) => choice.keys.includes(key)),
    ...conflicts.filter(({key}) => choice.conflicts.includes(key)).map(({key, newValue}) => [key, newValue]),
  ])

export const filledValues = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => !hasNoValue(value)))
