/** What the input of each type of field is given. */
export interface InputProps {
  label: string
  placeholder: string
  /** Of any shape: imports and older forms wrote into records too. The wrong one reads as empty. */
  value: unknown
  onChange: (value: unknown) => void
  errorText?: string
  disabled?: boolean
}
