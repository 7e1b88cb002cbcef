import {Fragment, useState} from 'react'
import {Pressable, ScrollView, StyleSheet, View} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {PickRow} from '@/design/picking/PickRow'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DropdownOption {
  key: string
  label: string
  active: boolean
  /** Also called for the active one. */
  onPick: () => void
}

interface DropdownButtonProps {
  /** Of the sheet. */
  title: string
  /** The options; a band parts one group from the next. */
  groups: DropdownOption[][]
  maxHeight?: string
  maxWidth?: number
}

/** A pill that names the active option, else the first, and opens a sheet with all of them. */
export function DropdownButton({title, groups, maxHeight = '60%', maxWidth = 160}: DropdownButtonProps) {
  const {textSecondary} = useColors()
  const styles = useStyles()
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  const options = groups.flat()
  const label = (options.find(option => option.active) ?? options[0])?.label ?? ''

  function pick(option: DropdownOption) {
    close()
    option.onPick()
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${title}: ${label}`}
        hitSlop={{top: 6, bottom: 6}}
        onPress={() => setOpen(true)}
        style={({pressed}) => [styles.pill, {maxWidth}, pressed && styles.pressed]}
      >
        <DvText variant="caption" weight="medium" numberOfLines={1} style={styles.label}>
          {label}
        </DvText>
        <DvIcon name="chevron-down" size={14} color={textSecondary} />
      </Pressable>
      <DvBottomSheet visible={open} onClose={close} title={title} maxHeight={maxHeight} contentStyle={styles.body}>
        <ScrollView role="radiogroup" aria-label={title}>
          {groups
            .filter(group => group.length > 0)
            .map((group, place) => (
              <Fragment key={place}>
                {place > 0 && <View style={styles.band} />}
                {group.map(option => (
                  <PickRow
                    key={option.key}
                    label={option.label}
                    chosen={option.active}
                    look="brand"
                    onPress={() => pick(option)}
                  />
                ))}
              </Fragment>
            ))}
        </ScrollView>
      </DvBottomSheet>
    </>
  )
}

const useStyles = themedStyles(colors => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: tokens.spacing.xs,
    minHeight: 32,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderColor,
    backgroundColor: colors.bgCard,
  },
  pressed: {backgroundColor: colors.bgHover},
  label: {flexShrink: 1},
  body: {paddingHorizontal: 0},
  band: {height: tokens.spacing.sm, backgroundColor: colors.bgHover},
}))
