import {useRef} from 'react'

interface Focusable {
  focus: () => void
}

/** The keyboard's action key goes from field to field, and after the last one calls `submit`. */
export function useFieldChain<Field extends string>(fields: readonly Field[], submit: () => void) {
  const inputs = useRef<Partial<Record<Field, Focusable | null>>>({})
  return (field: Field) => {
    const next = fields[fields.indexOf(field) + 1]
    return {
      ref: (input: Focusable | null) => {
        inputs.current[field] = input
      },
      returnKeyType: next ? 'next' : 'done',
      submitBehavior: next ? 'submit' : 'blurAndSubmit',
      onSubmitEditing: () => (next ? inputs.current[next]?.focus() : submit()),
    } as const
  }
}
