import {StyleSheet, View} from 'react-native'
import {useEcho} from '@/design/inputs/useEcho'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {tokens} from '@/design/theme/tokens'

interface PickSearchBoxProps {
  typed: string
  onType: (typed: string) => void
  placeholder: string
}

/** Above a `PickList`: by its `search`, or by hand where the server searches or the text is more than a search. */
export function PickSearchBox({typed, onType, placeholder}: PickSearchBoxProps) {
  const [shown, echo] = useEcho(typed)
  function type(text: string) {
    echo(text)
    onType(text)
  }
  return (
    <View style={styles.box}>
      <DvListSearchBar search={shown} onSearchChange={type} placeholder={placeholder} />
    </View>
  )
}

const styles = StyleSheet.create({box: {paddingTop: tokens.spacing.md, paddingBottom: tokens.spacing.sm}})
