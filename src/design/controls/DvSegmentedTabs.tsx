import {Pressable, StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {TabScroller} from './TabScroller'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface SegmentedOption<Value extends string> {
  value: Value
  label: string
  count?: number
}

export interface DvSegmentedTabsProps<Value extends string> {
  value: Value
  options: readonly SegmentedOption<Value>[]
  onChange: (value: Value) => void
  variant?: 'pill' | 'underline'
  density?: 'md' | 'sm'
  /** Pills as wide as their labels in a bar that scrolls sideways. */
  scrollable?: boolean
  style?: StyleProp<ViewStyle>
}

interface TabProps {
  label: string
  count?: number
  selected: boolean
  dense: boolean
  scrollable: boolean
  narrow: boolean
  onPress: () => void
}

/** Below this width equal thirds would cut a long label off beside two short ones: each tab takes what it needs. */
const NARROW_WINDOW = 380

/** A low tab is as high to the finger as any button. */
const TO_THE_FINGER = {top: 6, bottom: 6}

export function DvSegmentedTabs<Value extends string>(props: DvSegmentedTabsProps<Value>) {
  const {value, options, onChange, variant = 'pill', density = 'md', scrollable = false, style} = props
  const colors = useColors()
  const underline = variant === 'underline'
  const dense = density === 'sm'
  const narrow = useWindowDimensions().width < NARROW_WINDOW && options.length > 2
  const Tab = underline ? UnderlineTab : PillTab
  const tabs = options.map(option => (
    <Tab
      key={option.value}
      label={option.label}
      count={option.count}
      selected={option.value === value}
      dense={dense}
      scrollable={scrollable}
      narrow={narrow}
      onPress={() => onChange(option.value)}
    />
  ))
  if (underline) {
    return (
      <View role="tablist" style={[styles.underlineBar, {borderBottomColor: colors.divider}, style]}>
        {tabs}
      </View>
    )
  }
  const bar = [styles.pillBar, {backgroundColor: colors.bgHover}]
  const inset = {padding: dense ? 3 : 4}
  if (!scrollable) {
    return (
      <View role="tablist" style={[bar, inset, styles.row, style]}>
        {tabs}
      </View>
    )
  }
  return (
    <TabScroller
      role="tablist"
      tabs={tabs}
      selected={options.findIndex(option => option.value === value)}
      style={[bar, styles.scrolling, style]}
      contentContainerStyle={inset}
    />
  )
}

const shareOf = (narrow: boolean) => (narrow ? styles.byLabel : styles.equal)

function PillTab({label, count, selected, dense, scrollable, narrow, onPress}: TabProps) {
  const colors = useColors()
  const raised = selected && {backgroundColor: colors.bgCard, ...tokens.shadow.xs}
  return (
    <Pressable
      onPress={onPress}
      hitSlop={TO_THE_FINGER}
      role="tab"
      aria-selected={selected}
      style={({pressed}) => [
        styles.pill,
        {paddingVertical: dense ? 6 : 8},
        scrollable ? styles.loosePill : shareOf(narrow),
        raised,
        pressed && !selected && styles.pressed,
      ]}
    >
      <DvText
        variant="caption"
        size={dense ? 'xs' : 'sm'}
        weight={selected ? 'semibold' : 'medium'}
        color={selected ? 'brand' : 'secondary'}
        numberOfLines={1}
        style={styles.label}
      >
        {label}
      </DvText>
      <CountBubble count={count} selected={selected} />
    </Pressable>
  )
}

function UnderlineTab({label, count, selected, dense, narrow, onPress}: TabProps) {
  const colors = useColors()
  return (
    <Pressable
      onPress={onPress}
      hitSlop={TO_THE_FINGER}
      role="tab"
      aria-selected={selected}
      style={({pressed}) => [
        styles.underlineTab,
        shareOf(narrow),
        {paddingVertical: dense ? 8 : 12},
        pressed && styles.pressed,
      ]}
    >
      <DvText
        size={narrow && dense ? 'sm' : undefined}
        weight={selected ? 'semibold' : 'medium'}
        color={selected ? 'title' : 'tertiary'}
        numberOfLines={1}
        style={styles.label}
      >
        {label}
      </DvText>
      <CountBubble count={count} selected={selected} />
      {selected && <View style={[styles.line, {backgroundColor: colors.primary}]} />}
    </Pressable>
  )
}

function CountBubble({count, selected}: {count?: number; selected: boolean}) {
  const colors = useColors()
  if (typeof count !== 'number' || !(count > 0)) return null
  return (
    <View style={[styles.bubble, {backgroundColor: selected ? colors.primaryFaint : colors.bgHover}]}>
      <DvText variant="caption" weight="medium" color={selected ? 'title' : 'secondary'} style={styles.count}>
        {count}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  equal: {flex: 1, minWidth: 0},
  byLabel: {flexGrow: 1, flexShrink: 1, minWidth: 0},
  label: {flexShrink: 1},
  pressed: {opacity: 0.6},
  pillBar: {borderRadius: tokens.radius.pill},
  scrolling: {flexGrow: 0},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 32,
    paddingHorizontal: 8,
    borderRadius: tokens.radius.pill,
  },
  loosePill: {paddingHorizontal: 12, marginEnd: 2},
  underlineBar: {flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth},
  underlineTab: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  line: {
    position: 'absolute',
    bottom: -StyleSheet.hairlineWidth,
    start: '20%',
    end: '20%',
    height: 2,
    borderRadius: 1,
  },
  bubble: {
    minWidth: 18,
    minHeight: 18,
    paddingHorizontal: 4,
    borderRadius: tokens.radius.sm,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: {lineHeight: 18},
})
