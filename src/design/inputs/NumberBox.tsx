import {useState} from 'react'
import {useColors} from '@/design/theme/useColors'
import {DvInput, type DvInputProps} from './DvInput'
import {isNoNumber, readNumber} from './readNumber'

type Held = number | string | null | undefined

export interface NumberBoxProps extends Omit<DvInputProps, 'value' | 'onChange' | 'onChangeText'> {
  /** For a text that is no number the owner may hold nothing, 0 or that text. */
  value: Held
  /** Hears every key; there is no number while the text is empty or spells none. */
  onChange: (number: number | undefined, text: string) => void
}

function standsFor(text: string, value: Held) {
  const number = readNumber(text)
  return value === text || (number === undefined ? !value : value === number)
}

/**
 * A field for a number that keeps what is typed, as "1." and "-" are on the way to one. It shows `value` again when
 * that becomes something else; to empty it whatever it holds, give it another `key`.
 */
export function NumberBox({value, onChange, ...input}: NumberBoxProps) {
  const {danger} = useColors()
  const [typed, setTyped] = useState<string | null>(null)
  const [before, setBefore] = useState(value)
  // Only a change counts: in a sheet the owner's value comes one drawing after the key.
  if (!Object.is(value, before)) {
    setBefore(value)
    if (typed !== null && !standsFor(typed, value)) setTyped(null)
  }

  const text = typed ?? String(value ?? '')
  return (
    <DvInput
      keyboardType="numeric"
      // The line of a field that has been left: nobody is warned halfway through a number.
      {...(isNoNumber(text) && {outlineColor: danger})}
      {...input}
      value={text}
      onChangeText={next => {
        setTyped(next)
        onChange(readNumber(next), next)
      }}
    />
  )
}
