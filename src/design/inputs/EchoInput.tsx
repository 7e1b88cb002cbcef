import {DvInput, type DvInputProps} from './DvInput'
import {useEcho} from './useEcho'

/** A `DvInput` in a sheet whose owner holds the text. */
export function EchoInput({value, onChangeText, ...input}: DvInputProps) {
  const [shown, echo] = useEcho(value)
  return (
    <DvInput
      {...input}
      value={shown}
      onChangeText={text => {
        echo(text)
        onChangeText?.(text)
      }}
    />
  )
}
