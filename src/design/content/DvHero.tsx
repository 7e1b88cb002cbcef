import type {ReactNode} from 'react'
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {isRunningRTL} from '@/platform/screen/direction'
import {shadowStyle, tokens, type Radius, type Shadow} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

const {primary, primaryLight} = tokens.colors.palette

interface Point {
  x: number
  y: number
}

interface DvHeroProps {
  variant?: 'solid' | 'gradient'
  colors?: readonly [string, string, ...string[]]
  /** Points of the unit square, x counted from the side where reading starts. */
  start?: Point
  end?: Point
  radius?: Radius
  shadow?: Shadow
  decor?: boolean
  glowColor?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const GLOWS = {solid: 'rgba(198,161,91,0.08)', gradient: 'rgba(255,255,255,0.14)'}

const fromStart = ({x, y}: Point) => ({x: isRunningRTL() ? 1 - x : x, y})

/** The decorated panel at the top of a screen. */
export function DvHero(props: DvHeroProps) {
  const {variant = 'solid', colors = [primaryLight, primary], start = {x: 0, y: 0}, end = {x: 1, y: 1}} = props
  const {radius = 'card', shadow = 'md', decor = true, glowColor, style, children} = props
  const {bgCard} = useColors()
  const shape = {borderRadius: tokens.radius[radius]}
  const solid = variant === 'solid'
  const content = (
    <>
      {decor && <Glows solid={solid} color={glowColor ?? GLOWS[solid ? 'solid' : 'gradient']} />}
      {children}
    </>
  )
  if (solid) {
    return <View style={[{backgroundColor: bgCard}, shape, styles.clipped, shadowStyle(shadow), style]}>{content}</View>
  }
  return (
    <View style={[shape, shadowStyle(shadow), style]}>
      <LinearGradient colors={colors} start={fromStart(start)} end={fromStart(end)} style={[shape, styles.clipped]}>
        {content}
      </LinearGradient>
    </View>
  )
}

function Glows({solid, color}: {solid: boolean; color: string}) {
  const glow = (opacity: number) => ({backgroundColor: color, opacity})
  return (
    <View style={styles.decor}>
      <View style={[styles.glow, styles.topEnd, glow(1)]} />
      <View style={[styles.glow, styles.bottomEnd, glow(solid ? 0.6 : 0.45)]} />
      <View style={[styles.glow, styles.start, glow(solid ? 0.5 : 0.3)]} />
    </View>
  )
}

const styles = StyleSheet.create({
  clipped: {overflow: 'hidden'},
  decor: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  glow: {position: 'absolute', borderRadius: tokens.radius.pill},
  topEnd: {width: 220, height: 220, top: -80, end: -70},
  bottomEnd: {width: 140, height: 140, bottom: -50, end: 60},
  start: {width: 90, height: 90, top: 30, start: -30},
})
