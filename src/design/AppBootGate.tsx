import {useEffect} from 'react'
import {nativeApplicationVersion} from 'expo-application'
import {LinearGradient} from 'expo-linear-gradient'
import {Image, StyleSheet, Text, View} from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import {isRunningRTL} from '@/platform/direction'
import {tokens} from './tokens'

const TRACK = 200
const HIGHLIGHT = 88

/** The splash while the sign-in is restored. Always light, in the app's own colours. */
export function AppBootGate() {
  return (
    <LinearGradient colors={['#FFFFFF', '#FAF8F2', '#F5EEDF']} style={styles.page}>
      <Brand />
      <Progress />
    </LinearGradient>
  )
}

function Brand() {
  const logoOpacity = useMovingValue(0, () => withTiming(1, LOGO))
  const logoOffset = useMovingValue(14, () => withTiming(0, LOGO))
  const ringOpacity = useMovingValue(0, () => withDelay(120, withTiming(1, {duration: 600})))
  const ringScale = useMovingValue(0.94, () =>
    withRepeat(withSequence(withTiming(1.04, BREATH), withTiming(0.96, BREATH)), -1, true),
  )
  const logo = useAnimatedStyle(() => ({
    opacity: logoOpacity.get(),
    transform: [{translateY: logoOffset.get()}],
  }))
  const rings = useAnimatedStyle(() => ({opacity: ringOpacity.get(), transform: [{scale: ringScale.get()}]}))
  const name = useAppearing(220)
  const tagLine = useAppearing(360)
  return (
    <>
      <View style={styles.logoBox}>
        <Animated.View style={[styles.ring, styles.outerRing, rings]} />
        <Animated.View style={[styles.ring, styles.innerRing, rings]} />
        <Animated.View style={logo}>
          <Image source={require('../../assets/splash-icon-mark.png')} style={styles.mark} />
        </Animated.View>
      </View>
      <Animated.View style={name}>
        <Text style={styles.name}>Orvix CRM</Text>
      </Animated.View>
      <Animated.View style={tagLine}>
        <Text style={styles.tagLine}>AI CRM · GCC</Text>
      </Animated.View>
    </>
  )
}

function Progress() {
  const offset = useMovingValue(-HIGHLIGHT, () => withRepeat(withTiming(TRACK, RUN), -1))
  const along = isRunningRTL() ? -1 : 1
  const highlight = useAnimatedStyle(() => ({transform: [{translateX: along * offset.get()}]}))
  const version = useAppearing(360)
  return (
    <View style={styles.foot}>
      <View style={styles.track}>
        <Animated.View style={[styles.highlight, highlight]}>
          <LinearGradient colors={GOLD} start={{x: 0, y: 0}} end={{x: 1, y: 0}} style={styles.fill} />
        </Animated.View>
      </View>
      {Boolean(nativeApplicationVersion) && (
        <Animated.View style={version}>
          <Text style={styles.version}>v{nativeApplicationVersion}</Text>
        </Animated.View>
      )}
    </View>
  )
}

/** Starts to move when the splash appears and stops with it. */
function useMovingValue(start: number, movement: () => number): SharedValue<number> {
  const value = useSharedValue(start)
  useEffect(() => {
    value.set(movement())
    return () => cancelAnimation(value)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- started once
  }, [value])
  return value
}

function useAppearing(delay: number) {
  const opacity = useMovingValue(0, () => withDelay(delay, withTiming(1, {duration: 420})))
  return useAnimatedStyle(() => ({opacity: opacity.get()}))
}

const LOGO = {duration: 520, easing: Easing.out(Easing.cubic)}
const BREATH = {duration: 1800, easing: Easing.inOut(Easing.quad)}
const RUN = {duration: 1100, easing: Easing.inOut(Easing.cubic)}
const GOLD = ['#E9D19A00', '#E9D19A', '#C6A15B', '#E9D19A', '#E9D19A00'] as const

const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2})

const styles = StyleSheet.create({
  fill: {flex: 1},
  page: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  logoBox: {width: 168, height: 168, alignItems: 'center', justifyContent: 'center'},
  ring: {position: 'absolute', borderWidth: StyleSheet.hairlineWidth},
  outerRing: {...circle(168), borderColor: 'rgba(198,161,91,0.10)'},
  innerRing: {...circle(132), borderColor: 'rgba(198,161,91,0.18)', backgroundColor: 'rgba(224,231,255,0.45)'},
  mark: {width: 80, height: 80},
  name: {marginTop: tokens.spacing.xl, fontSize: 24, fontWeight: 'bold', color: '#1E293B'},
  tagLine: {marginTop: 10, fontSize: 12, letterSpacing: 1.5, color: '#64748B'},
  foot: {position: 'absolute', bottom: 56, alignItems: 'center'},
  track: {width: TRACK, height: 2, overflow: 'hidden', backgroundColor: 'rgba(15,23,42,0.06)'},
  highlight: {width: HIGHLIGHT, height: 2},
  version: {marginTop: 14, fontSize: 11, color: '#94A3B8'},
})
