import {useState} from 'react'
import {useLanguage, useT} from '@/core/language/useT'
import {useColors} from '@/design/theme/useColors'
import {DvInput, type DvInputProps} from './DvInput'
import {hasSeparators, readNumber, readTyped} from './readNumber'

type Held = number | string | null | undefined

export interface NumberBoxProps extends Omit<DvInputProps, 'value' | 'onChange' | 'onChangeText'> {
  /** For a text that is no number the owner may hold nothing, 0 or that text. */
  value: Held
  /**
   * Hears every key; there is no number while the text is empty or spells none. A form holds `number ?? text`: the text
   * alone can't be read again, as "250.000" is a number to the server.
   */
  onChange: (number: number | undefined, text: string) => void
  /** Too narrow for a line below it: its owner says that separators are wrong. */
  quiet?: boolean
}

function standsFor(text: string, number: number | undefined, value: Held) {
  return value === text || (number === undefined ? !value : value === number)
}

/**
 * A field for a number that keeps what is typed, as "1." and "-" are on the way to one. It shows `value` again when
 * that becomes something else; to empty it whatever it holds, give it another `key`.
 */
export function NumberBox({value, onChange, quiet, errorText, ...input}: NumberBoxProps) {
  const t = useT()
  const language = useLanguage()
  const {danger} = useColors()
  const [typed, setTyped] = useState<string | null>(null)
  const [before, setBefore] = useState(value)
  // Only a change counts: in a sheet the owner's value comes one drawing after the key.
  if (!Object.is(value, before)) {
    setBefore(value)
    if (typed !== null && !standsFor(typed, readTyped(typed, language), value)) setTyped(null)
  }

  const text = typed ?? String(value ?? '')
  const isNumber = (typed === null ? readNumber(text) : readTyped(typed, language)) !== undefined
  const isSeparated = typed !== null && !isNumber && hasSeparators(typed)
  return (
    <DvInput
      keyboardType="numeric"
      // The line of a field that has been left: nobody is warned halfway through a number.
      {...(!isNumber && text.trim() !== '' && {outlineColor: danger})}
      {...input}
      errorText={isSeparated && !quiet ? t('common.plainNumber') : errorText}
      value={text}
      onChangeText={next => {
        setTyped(next)
        onChange(readTyped(next, language), next)
      }}
    />
  )
}
