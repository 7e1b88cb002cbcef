import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {ErrorLine} from '@/design/content/ErrorLine'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {tokens} from '@/design/theme/tokens'
import {FormFields, type FieldLook} from '@/entity/form/FormFields'
import {FieldCheckinBlock} from '@/features/followups/checkin/FieldCheckinBlock'
import {NextDayInput, NotesInput} from './followupInputs'
import {UnlinkedCheckinChips} from './UnlinkedCheckinChips'
import {PROOF, type FollowupForm} from './useFollowupForm'

interface FollowupSheetViewProps {
  form: FollowupForm
  /** By field key, what one kind's sheet adds or draws its own way. */
  ownLooks?: Record<string, FieldLook>
}

/** The sheet that writes or edits a follow-up. Its status row is there before the workspace's fields are. */
export function FollowupSheet({form, ownLooks}: FollowupSheetViewProps) {
  const {kind, sheet, loading, loadError, registerField} = form
  const t = useT()
  const looks: Record<string, FieldLook> = {
    status: {Input: kind.StatusInput},
    method: {Input: kind.OptionInput},
    result: {Input: kind.OptionInput},
    content: {Input: NotesInput, placeholder: t(kind.texts.placeholder)},
    nextFollowAt: {Input: NextDayInput},
  }
  return (
    <SaveSheet
      {...sheet}
      maxHeight="90%"
      saveText={t('common.confirm')}
      saveDisabled={loading || loadError !== null}
    >
      <FormFields
        form={form}
        disabled={sheet.saving}
        registerField={registerField}
        lookOf={({key}) => ({quietLabel: true, ...looks[key], ...ownLooks?.[key]})}
      />
      {loading && <DvSpinner />}
      {loadError !== null && <ErrorLine message={loadError} />}
      {form.needsCheckin && (
        <View ref={registerField(PROOF)} style={styles.proof}>
          <UnlinkedCheckinChips {...form.unlinked} disabled={sheet.saving} />
          {form.capture && <FieldCheckinBlock checkin={form.capture} disabled={sheet.saving} />}
        </View>
      )}
    </SaveSheet>
  )
}

const styles = StyleSheet.create({proof: {gap: tokens.spacing.base}})
