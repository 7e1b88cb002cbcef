/*
 * Shows the text styles, the surfaces with their shadows and the whole palette of the current
 * theme. Text variants, colours and shadows come from lists written out here, so a new one must be
 * added by hand. The palette is read from the theme at render time and needs no such upkeep.
 */
import {StyleSheet, View} from 'react-native'
import {DvSurface} from '@/design/content/DvSurface'
import {DvText} from '@/design/content/DvText'
import {tokens, type Shadow} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {Group, States} from './Group'
import {samples} from '@/kit/samples'

const VARIANTS = ['title', 'h1', 'h2', 'subtitle', 'body', 'caption', 'code'] as const
/**
 * Each name is both the colour passed to DvText and the text drawn in it, so a sample labels
 * itself.
 */
const TEXT_COLORS = [
  'title', 'primary', 'secondary', 'tertiary', 'placeholder', 'inverse', 'brand', 'danger', 'success', 'warning',
] as const
/**
 * Drawn on the card variant with equal padding and radius, so that the shadow is the sole
 * difference; 'none' is there for comparison.
 */
const SHADOWS: Shadow[] = ['none', 'xs', 'sm', 'md', 'lg', 'xl', 'up']

export function TextGroups() {
  return (
    <>
      <Group name="DvText">
        {VARIANTS.map(variant => (
          <DvText key={variant} variant={variant}>
            {samples.headline}
          </DvText>
        ))}
        <DvText>{samples.sentence}</DvText>
        <States>
          {(['regular', 'medium', 'semibold', 'bold'] as const).map(weight => (
            <DvText key={weight} weight={weight}>
              {samples.person}
            </DvText>
          ))}
        </States>
        <States>
          {TEXT_COLORS.map(color => (
            <DvText key={color} variant="caption" color={color}>
              {color}
            </DvText>
          ))}
        </States>
      </Group>
      <Group name="DvSurface · DvView">
        <States>
          {(['page', 'hover', 'card'] as const).map(variant => (
            <DvSurface key={variant} variant={variant} padding="md" radius="lg">
              <DvText variant="caption">{variant}</DvText>
            </DvSurface>
          ))}
          {SHADOWS.map(shadow => (
            <DvSurface key={shadow} variant="card" padding="md" radius="lg" shadow={shadow}>
              <DvText variant="caption">{shadow}</DvText>
            </DvSurface>
          ))}
        </States>
      </Group>
      <Colors />
    </>
  )
}

/**
 * Lists every entry of the palette as a swatch with its name, in the order in which the object
 * holds them.
 */
function Colors() {
  const colors = useColors()
  return (
    <Group name="useColors()">
      <View style={styles.colors}>
        {Object.entries(colors).map(([name, color]) => (
          <View key={name} style={styles.color}>
            <View style={[styles.swatch, {backgroundColor: color, borderColor: colors.borderColor}]} />
            <DvText variant="caption" size="2xs" numberOfLines={1}>
              {name}
            </DvText>
          </View>
        ))}
      </View>
    </Group>
  )
}

/**
 * Three cells of 33.3% take 99.9% of the width, so three fit on a line. That leaves no room for a
 * gap between columns, which is why only rowGap is set. The border keeps a swatch visible when its
 * colour equals the background.
 */
const styles = StyleSheet.create({
  colors: {flexDirection: 'row', flexWrap: 'wrap', rowGap: tokens.spacing.xs},
  color: {width: '33.3%', flexDirection: 'row', alignItems: 'center', gap: 6},
  swatch: {width: 20, height: 20, borderRadius: tokens.radius.sm, borderWidth: StyleSheet.hairlineWidth},
})
