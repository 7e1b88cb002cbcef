import {ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {PickRow} from '@/design/picking/PickRow'
import {PickSearchBox} from '@/design/picking/PickSearchBox'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {UserOption} from '@/entity/pickers/userOptionService'
import {matchesName, USER_ROWS} from '@/entity/pickers/userRows'

interface OwnerChoiceProps {
  owners: readonly UserOption[]
  typed: string
  onType: (typed: string) => void
  value: string | undefined
  onChange: (ownerId: string | undefined) => void
}

/** One owner or all, in a short list inside the filter. A tap on the chosen one clears it. */
export function OwnerChoice({owners, typed, onType, value, onChange}: OwnerChoiceProps) {
  const t = useT()
  const {borderColor} = useColors()
  const found = typed.trim() ? owners.filter(owner => matchesName(owner, typed)) : owners
  return (
    <>
      <PickSearchBox typed={typed} onType={onType} placeholder={t('opportunities.filter.ownerSearch')} />
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={[styles.list, {borderColor}]}>
        <PickRow label={t('common.filterAll')} look="brand" chosen={!value} onPress={() => onChange(undefined)} />
        {found.map(owner => (
          <PickRow
            key={owner.id}
            {...USER_ROWS.rowOf(owner)}
            look="brand"
            chosen={owner.id === value}
            onPress={() => onChange(owner.id === value ? undefined : owner.id)}
          />
        ))}
      </ScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  list: {maxHeight: 220, borderWidth: StyleSheet.hairlineWidth, borderRadius: tokens.radius.md},
})
