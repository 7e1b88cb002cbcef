import {StyleSheet} from 'react-native'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet, type DvBottomSheetProps} from '@/design/sheets/DvBottomSheet'

interface PreferenceSheetProps extends Pick<DvBottomSheetProps, 'visible' | 'onClose' | 'error' | 'title' | 'children'> {
  resetText: string
  onReset: () => void
  saveText: string
  onSave: () => void
  saving: boolean
}

/** An arrangement to reset or save; locked while it saves. */
export function PreferenceSheet({resetText, onReset, saveText, onSave, ...sheet}: PreferenceSheetProps) {
  const {saving} = sheet
  return (
    <DvBottomSheet
      {...sheet}
      // What is changed now would not be saved, and the sheet is about to close.
      contentStyle={saving && styles.locked}
      footer={
        <>
          <DvButton variant="outlined" evenWidth disabled={saving} onPress={onReset}>
            {resetText}
          </DvButton>
          <DvButton evenWidth disabled={saving} loading={saving} onPress={onSave}>
            {saveText}
          </DvButton>
        </>
      }
    />
  )
}

const styles = StyleSheet.create({locked: {pointerEvents: 'none'}})
