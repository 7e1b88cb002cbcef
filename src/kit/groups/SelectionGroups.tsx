/*
 * Lays out the controls for choosing and marking: status tags, segmented tabs, chips and pick
 * rows, each in its looks and sizes. The fixed variants are mapped from constant lists, while
 * small wrapper components hold the state of what can be pressed. Since every wrapper instance has
 * a state of its own, pressing one sample leaves the others as they are.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {DvChip} from '@/design/controls/DvChip'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {DvSegmentedTabs, type DvSegmentedTabsProps} from '@/design/controls/DvSegmentedTabs'
import {DvStatusTag, type StatusTone} from '@/design/content/DvStatusTag'
import {PickRow, type PickLook} from '@/design/picking/PickRow'
import {Group, States} from './Group'
import {samples} from '@/kit/samples'

/**
 * Each tone is paired with a label. The tone also serves as the React key, so a tone may stand
 * here only once. Two appearances in two sizes make four rows of these five tags.
 */
const TONES: [StatusTone, string][] = [
  ['success', samples.won],
  ['info', samples.open],
  ['warning', samples.waiting],
  ['danger', samples.lost],
  ['neutral', samples.draft],
]

const LOOKS: PickLook[] = ['plain', 'filled', 'tinted', 'brand', 'boxed']

/**
 * Joining appearance and size gives each row of tags its own key, such as "dotsm" or "filledmd".
 */
export function SelectionGroups() {
  return (
    <>
      <Group name="DvStatusTag">
        {(['dot', 'filled'] as const).map(appearance =>
          (['sm', 'md'] as const).map(size => (
            <States key={appearance + size}>
              {TONES.map(([variant, label]) => (
                <DvStatusTag key={variant} variant={variant} label={label} appearance={appearance} size={size} />
              ))}
            </States>
          )),
        )}
      </Group>
      <Group name="DvSegmentedTabs">
        <Tabs />
        <Tabs density="sm" />
        <Tabs scrollable />
        <Tabs variant="underline" />
        <Tabs variant="underline" density="sm" />
      </Group>
      <Group name="DvChip · DvFilterChip">
        {(['subtle', 'solid'] as const).map(appearance => (
          <States key={appearance}>
            <Chip appearance={appearance} />
            <Chip appearance={appearance} selected />
            <Chip appearance={appearance} selected icon />
            <Chip appearance={appearance} selected icon small />
            <DvChip label={samples.hot} appearance={appearance} selected disabled />
          </States>
        ))}
        <States>
          <DvFilterChip label={samples.mine} selected />
          <DvFilterChip label={samples.team} />
          <DvFilterChip label={samples.pool} disabled />
        </States>
      </Group>
      <Group name="PickRow">
        <View>
          {LOOKS.map(look => (
            <Row key={look} look={look} />
          ))}
          <Row look="boxed" many />
        </View>
      </Group>
    </>
  )
}

/**
 * Starts chosen, and a press flips it. The rows are independent: choosing one look doesn't clear
 * another, with or without many.
 */
function Row({look, many}: {look: PickLook; many?: boolean}) {
  const [chosen, setChosen] = useState(true)
  return <PickRow label={samples.company} look={look} many={many} chosen={chosen} onPress={() => setChosen(!chosen)} />
}

type Choice = 'mine' | 'team' | 'pool'

/**
 * Callers pass only what differs, such as density or variant; the choice and its options are
 * supplied here.
 */
function Tabs(props: Partial<DvSegmentedTabsProps<Choice>>) {
  const [value, setValue] = useState<Choice>('mine')
  // The counts cover a three-digit number, a single digit and zero.
  const options = [
    {value: 'mine', label: samples.mine, count: 250},
    {value: 'team', label: samples.team, count: 3},
    {value: 'pool', label: samples.pool, count: 0},
  ] as const
  // The spread comes first, so value, options and onChange from here win over the same props from
  // a caller. Otherwise the tabs could lose their link to the state.
  return <DvSegmentedTabs {...props} value={value} options={options} onChange={setValue} />
}

interface ChipProps {
  appearance: 'subtle' | 'solid'
  selected?: boolean
  icon?: boolean
  small?: boolean
}

/**
 * The selected prop is only the starting state: it is renamed to start, and later presses change
 * the state alone.
 */
function Chip({appearance, selected: start = false, icon, small}: ChipProps) {
  const [selected, setSelected] = useState(start)
  return (
    <DvChip
      label={samples.hot}
      icon={icon ? 'flame-outline' : undefined}
      size={small ? 'sm' : 'base'}
      appearance={appearance}
      selected={selected}
      onPress={() => setSelected(!selected)}
    />
  )
}
