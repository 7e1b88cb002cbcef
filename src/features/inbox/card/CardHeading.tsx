import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

export function CardHeading({title, captions}: {title: string; captions: string[]}) {
  return (
    <View style={styles.heading}>
      <DvText variant="subtitle" color="title">
        {title}
      </DvText>
      {captions.map((caption, line) => (
        <DvText key={line} variant="caption" color="secondary" selectable>
          {caption}
        </DvText>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({heading: {gap: tokens.spacing.xs}})
