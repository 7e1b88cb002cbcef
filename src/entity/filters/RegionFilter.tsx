import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {RegionOption} from '@/entity/fields/addressService'
import type {RegionPath} from '@/entity/regionPath'
import {RegionFilterSheet} from './RegionFilterSheet'
import {useRegionNames} from './useRegionNames'

interface RegionFilterProps {
  value: readonly RegionPath[]
  onChange: (paths: RegionPath[]) => void
}

const keyOf = (path: RegionPath) => JSON.stringify(path)

/** The places that a list is narrowed to, each once, in the order in which they were added. */
export function RegionFilter({value, onChange}: RegionFilterProps) {
  const t = useT()
  const [open, setOpen] = useState(false)
  const {nameOf, learnTrail} = useRegionNames(value)
  const isEmpty = value.length === 0

  function add(trail: RegionOption[]) {
    const path = trail.map(region => region.value) as RegionPath
    learnTrail(trail)
    if (!value.map(keyOf).includes(keyOf(path))) onChange([...value, path])
  }

  return (
    <View style={styles.filter}>
      {!isEmpty && (
        <View style={styles.chips}>
          {value.map(path => (
            <RegionChip key={keyOf(path)} name={nameOf(path)} onRemove={() => onChange(value.filter(each => each !== path))} />
          ))}
        </View>
      )}
      <TriggerRow
        icon="add-circle-outline"
        placeholder={t(isEmpty ? 'customers.filterRegionPick' : 'customers.filterRegionAdd')}
        onPress={() => setOpen(true)}
      />
      <RegionFilterSheet visible={open} onClose={() => setOpen(false)} chosenNames={value.map(nameOf)} onPick={add} />
    </View>
  )
}

function RegionChip({name, onRemove}: {name: string; onRemove: () => void}) {
  const t = useT()
  const label = labelled(useLanguage(), t('common.delete'), name)
  const {primary, infoBg} = useColors()
  return (
    <View style={[styles.chip, {backgroundColor: infoBg, borderColor: primary}]}>
      <DvText variant="caption" weight="semibold" color="brand" numberOfLines={1} style={styles.name}>
        {name}
      </DvText>
      <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={8} onPress={onRemove} style={styles.remove}>
        <DvIcon name="close" size={14} color={primary} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  filter: {gap: tokens.spacing.sm},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    paddingStart: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
  },
  name: {flexShrink: 1},
  remove: {width: 32, height: 32, alignItems: 'center', justifyContent: 'center'},
})
