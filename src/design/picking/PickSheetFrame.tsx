import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'

export interface PickSheetPlace {
  visible: boolean
  onClose: () => void
  title: string
  maxHeight?: string
}

interface PickSheetFrameProps extends PickSheetPlace {
  /** Each button is there when it has something to do. */
  onClear?: () => void
  onConfirm?: () => void
  confirmText?: string
  confirmDisabled?: boolean
  headerRight?: ReactNode
  children: ReactNode
}

/** The sheet round a `PickList`, with Clear and Confirm. The usual two are `PickSheet` and `ConfirmPickSheet`. */
export function PickSheetFrame(props: PickSheetFrameProps) {
  const {onClear, onConfirm, confirmText, confirmDisabled, maxHeight = '80%', ...sheet} = props
  const t = useT()
  const footer = (onClear || onConfirm) && (
    <>
      {onClear && (
        <DvButton variant="outlined" evenWidth onPress={onClear}>
          {t('common.clear')}
        </DvButton>
      )}
      {onConfirm && (
        <DvButton evenWidth style={confirmText ? styles.wide : undefined} disabled={confirmDisabled} onPress={onConfirm}>
          {confirmText ?? t('common.confirm')}
        </DvButton>
      )}
    </>
  )
  return <DvBottomSheet {...sheet} maxHeight={maxHeight} footer={footer} />
}

// A text of several words would be cut off in half of a narrow phone.
const styles = StyleSheet.create({wide: {flex: 2}})
