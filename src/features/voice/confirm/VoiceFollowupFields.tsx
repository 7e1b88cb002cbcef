import type {Ref} from 'react'
import {View} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {textIn} from '@/core/http/listIn'
import {useLanguage, useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {ErrorLine} from '@/design/content/ErrorLine'
import {CountedInput} from '@/design/inputs/CountedInput'
import {SheetField} from '@/design/inputs/SheetInput'
import {labelText} from '@/entity/fields/labelText'
import type {MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'
import {FormFields, type FieldInput} from '@/entity/form/FormFields'
import {SYSTEM_STAGES} from '@/features/followups/form/CustomerFollowupSheet'
import {NextDayInput, NOTES_LIMIT, OptionInput} from '@/features/followups/form/followupInputs'
import type {VoiceFollowup} from './useVoiceFollowup'

interface VoiceFollowupFieldsProps {
  followup: VoiceFollowup
  content: string
  onContentChange: (text: string) => void
  disabled: boolean
  /** At fault since a submit was refused. */
  markedKeys: string[]
  registerField: (key: string) => Ref<View>
}

const StageInput = (input: MetadataFieldInputProps) => <OptionInput {...input} disabledValues={SYSTEM_STAGES} />

const INPUTS: Record<string, FieldInput> = {status: StageInput, method: OptionInput, nextFollowAt: NextDayInput}

export function VoiceFollowupFields(props: VoiceFollowupFieldsProps) {
  const {followup, content, onContentChange, disabled, markedKeys, registerField} = props
  const {loading, error, visibleFields, valueOf, onChange} = followup
  const t = useT()
  const lang = useLanguage()
  if (loading) return <DvSpinner />
  if (error) return <ErrorLine message={failureText(error)} />
  const notes = visibleFields.find(({key}) => key === 'content')
  // A field that holds something all the same is a number that can't be read.
  const faultOf = (key: string) => (textIn(valueOf(key)).trim() ? 'common.plainNumber' : 'leads.followSheet.fieldRequired')
  const errors = Object.fromEntries(markedKeys.map(key => [key, t(faultOf(key))]))
  return (
    <>
      {notes && (
        <View ref={registerField('content')}>
          <SheetField quiet label={labelText(notes.label, lang)} required={notes.isRequired}>
            <CountedInput
              errorText={errors.content}
              accessibilityLabel={labelText(notes.label, lang)}
              placeholder={t('voice.confirm.contentPlaceholder')}
              autoCapitalize="sentences"
              numberOfLines={6}
              limit={NOTES_LIMIT}
              value={content}
              onChangeText={onContentChange}
              disabled={disabled}
            />
          </SheetField>
        </View>
      )}
      <FormFields
        form={{visibleFields: visibleFields.filter(field => field !== notes), valueOf, onChange, errors}}
        disabled={disabled}
        registerField={registerField}
        lookOf={({key}) => ({quietLabel: true, Input: INPUTS[key]})}
      />
    </>
  )
}
