import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {ErrorLine} from '@/design/content/ErrorLine'
import {FormFields} from './FormFields'
import type {EntityCustomFieldsState} from './useEntityCustomFields'

/** The workspace's own fields, under those of a `SaveSheet`, which gives them their gaps. */
export function EntityCustomFieldsSection({custom, disabled}: {custom: EntityCustomFieldsState; disabled?: boolean}) {
  const t = useT()
  const lang = useLanguage()
  return (
    <>
      <ErrorLine message={custom.loadError ? t('common.customFieldsLoadFailed') : null} />
      <FormFields form={custom} disabled={disabled} lookOf={({label}) => ({label: getLabel(label, lang), quietLabel: true})} />
    </>
  )
}
