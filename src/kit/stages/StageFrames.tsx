/*
 * Draws one iframe for each stage, named after its key. The stage name becomes the path and the
 * page's own query string is appended, so "/DvDialog?scheme=dark" opens in the same scheme as the
 * page around it.
 */
import {createElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {sameSettings} from '@/kit/pageAddress'
import {stages} from './stages'

/** Whole screens, each in a small window of its own. */
export function StageFrames() {
  const {borderColor} = useColors()
  // This goes to a DOM element, not a View, so the border can be a CSS shorthand.
  const frame = {width: 360, height: 640, borderRadius: tokens.radius.xl, border: `1px solid ${borderColor}`}
  return (
    <View style={styles.frames}>
      {Object.keys(stages).map(name => (
        <View key={name} style={styles.frame}>
          <DvText variant="code" color="tertiary">
            {name}
          </DvText>
          {createElement('iframe', {title: name, src: `/${name}${sameSettings}`, style: frame})}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  frames: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.xl},
  frame: {gap: tokens.spacing.sm},
})
