import {View} from 'react-native'
import {DraftTranslateControls, type DraftTranslateProps} from './DraftTranslateControls'
import {DraftTranslateOrigin} from './DraftTranslateOrigin'

export function DraftTranslateBar(props: DraftTranslateProps) {
  return (
    <View>
      <DraftTranslateOrigin translation={props.translation} />
      <DraftTranslateControls {...props} />
    </View>
  )
}
