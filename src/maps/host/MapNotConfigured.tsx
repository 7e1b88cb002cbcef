import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'

/** The whole body of a map screen while `MAPS_KEY` is empty. */
export function MapNotConfigured() {
  const t = useT()
  return (
    <View style={styles.body}>
      <DvEmpty icon="map-outline" title={t('map.common.noKey')} />
    </View>
  )
}

const styles = StyleSheet.create({body: {flex: 1, justifyContent: 'center'}})
