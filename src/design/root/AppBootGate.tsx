import {useEffect, useEffectEvent, useState} from 'react'
import {nativeApplicationVersion} from 'expo-application'
import {LinearGradient} from 'expo-linear-gradient'
import {Animated, Easing, Image, Platform, StyleSheet, Text, View} from 'react-native'
import {isRunningRTL} from '@/platform/screen/direction'
import {tokens} from '@/design/theme/tokens'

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
  const logoOpacity = useMovement(0, value => move(value, 1, LOGO))
  const logoOffset = useMovement(14, value => move(value, 0, LOGO))
  const ringOpacity = useMovement(0, value => move(value, 1, {delay: 120, duration: 600}))
  const ringScale = useMovement(0.94, value =>
    Animated.loop(Animated.sequence([1.04, 0.96, 1.04, 0.94].map(scale => move(value, scale, BREATH)))),
  )
  const logo = {opacity: logoOpacity, transform: [{translateY: logoOffset}]}
  const rings = {opacity: ringOpacity, transform: [{scale: ringScale}]}
  const name = useAppearing(220)
  const tagLine = useAppearing(360)
  return (
    <>
      <View style={styles.logoBox}>
        <Animated.View style={[styles.ring, styles.outerRing, rings]} />
        <Animated.View style={[styles.ring, styles.innerRing, rings]} />
        <Animated.View style={logo}>
          <Image source={require('../../../assets/splash-icon-mark.png')} style={styles.mark} />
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
  const along = isRunningRTL() ? -1 : 1
  const offset = useMovement(-HIGHLIGHT * along, value => Animated.loop(move(value, TRACK * along, RUN)))
  const version = useAppearing(360)
  return (
    <View style={styles.foot}>
      <View style={styles.track}>
        <Animated.View style={[styles.highlight, {transform: [{translateX: offset}]}]}>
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
function useMovement(start: number, movement: (value: Animated.Value) => Animated.CompositeAnimation) {
  const [value] = useState(() => new Animated.Value(start))
  const describe = useEffectEvent(movement)
  useEffect(() => {
    const running = describe(value)
    running.start()
    return () => running.stop()
  }, [value])
  return value
}

function useAppearing(delay: number) {
  return {opacity: useMovement(0, value => move(value, 1, {delay, duration: 420}))}
}

const move = (value: Animated.Value, toValue: number, timing: Partial<Animated.TimingAnimationConfig>) =>
  Animated.timing(value, {toValue, useNativeDriver: Platform.OS !== 'web', ...timing})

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
