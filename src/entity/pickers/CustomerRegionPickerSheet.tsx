import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {PickSheetFrame} from '@/design/picking/PickSheetFrame'
import {SheetHeaderButton} from '@/design/sheets/SheetHeaderButton'
import {useColors} from '@/design/theme/useColors'
import type {RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import {regionValueOf, type RegionValue} from '@/entity/fields/regionValue'
import {RegionList} from './RegionList'
import {useRegionTrail} from './useRegionTrail'

interface CustomerRegionPickerSheetProps {
  visible: boolean
  value: Partial<RegionValue> | null
  onClose: () => void
  onChange: (value: RegionValue) => void
}

/** The region of a form. A tap goes deeper wherever it can; whatever else the value holds outlasts a pick. */
export function CustomerRegionPickerSheet({visible, value, onClose, onChange}: CustomerRegionPickerSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const {primary, textTertiary} = useColors()
  const {trail, level, canEnter, enter, backTo} = useRegionTrail(visible)
  const isAtTop = trail.length === 0

  function finish(next: RegionValue) {
    onChange(next)
    onClose()
  }
  const pick = (regions: RegionOption[]) => finish({...value, ...regionValueOf(regions)})

  return (
    <PickSheetFrame
      visible={visible}
      onClose={onClose}
      title={isAtTop ? t('customers.filterRegionPickCountry') : trail.map(({label}) => labelText(label, lang)).join(' / ')}
      headerRight={
        !isAtTop && (
          <SheetHeaderButton icon="chevron-back" size={20} label={t('common.back')} onPress={() => backTo(trail.length - 1)} />
        )
      }
      onClear={() => finish({...regionValueOf([]), address: value?.address ?? ''})}
      onConfirm={() => pick(trail)}
      confirmText={t('customers.filterRegionConfirmHere')}
      confirmDisabled={isAtTop}
    >
      <RegionList
        level={level}
        endOf={region => ({
          trailing: canEnter(region) ? (
            <DvIcon name="chevron-forward" size={18} color={textTertiary} />
          ) : (
            <DvIcon name="checkmark-circle-outline" size={18} color={primary} />
          ),
        })}
        onPick={region => (canEnter(region) ? enter(region) : pick([...trail, region]))}
      />
    </PickSheetFrame>
  )
}
