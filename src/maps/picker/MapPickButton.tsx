import {StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvButton, type DvButtonProps} from '@/design/controls/DvButton'

/** Stands under a region field. */
export function MapPickButton(props: Pick<DvButtonProps, 'onPress' | 'disabled' | 'loading'>) {
  const t = useT()
  return (
    <DvButton {...props} variant="text" size="sm" icon="location-outline" style={styles.button}>
      {t('mapPicker.openButton')}
    </DvButton>
  )
}

const styles = StyleSheet.create({button: {alignSelf: 'flex-start'}})
