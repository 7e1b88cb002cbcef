import {StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

export function TranscriptPane() {
  const t = useT()
  return (
    <DvText color="tertiary" style={styles.empty}>
      {t('voice.recorder.streaming.subtitleEmpty')}
    </DvText>
  )
}

const styles = StyleSheet.create({empty: {padding: tokens.spacing.base, fontStyle: 'italic'}})
