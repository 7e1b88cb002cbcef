import {StyleSheet, View} from 'react-native'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {tokens} from '@/design/theme/tokens'

interface PickSearchBoxProps {
  typed: string
  onType: (typed: string) => void
  placeholder: string
}

/** Above a `PickList`: by its `search`, or by hand where the server searches or the text is more than a search. */
export function PickSearchBox({typed, onType, placeholder}: PickSearchBoxProps) {
  return (
    <View style={styles.box}>
      <DvListSearchBar search={typed} onSearchChange={onType} placeholder={placeholder} />
    </View>
  )
}

const styles = StyleSheet.create({box: {paddingTop: tokens.spacing.md, paddingBottom: tokens.spacing.sm}})
