import type {ReactNode} from 'react'
import {View} from 'react-native'
import {useT} from '@/core/language/useT'
import {SheetField} from '@/design/inputs/SheetInput'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {AttachmentEditor} from '@/entity/attachments/AttachmentEditor'
import type {StagedAttachments} from '@/entity/attachments/useStagedAttachments'
import {EntityCustomFieldsSection} from '@/entity/form/EntityCustomFieldsSection'
import {CustomerChoiceField} from '@/features/opportunities/form/CustomerChoiceField'
import type {DocumentForm} from './useDocumentForm'

interface DocumentFormSheetProps {
  form: DocumentForm
  /** Something else that the form needs is still on its way. */
  loading?: boolean
  /** Stands above the document's attachments. */
  furtherFiles?: {label: string; list: StagedAttachments}
  /** The document's own fields, between its customer and the workspace's fields. */
  children: ReactNode
}

export function DocumentFormSheet({form, loading, furtherFiles, children}: DocumentFormSheetProps) {
  const t = useT()
  const {entity, editing, sheet, draft, marks, change, custom, attachments, registerField} = form
  const fileLists = [...(furtherFiles ? [furtherFiles] : []), {label: t(`${entity}.attachments`), list: attachments}]
  return (
    <SaveSheet
      {...sheet}
      title={t(editing ? `${entity}.edit.title` : `${entity}.edit.createTitle`)}
      maxHeight="90%"
      loading={sheet.loading || loading}
    >
      <View ref={registerField('customer')}>
        <SheetField quiet label={t(`${entity}.field.customer`)} required={!editing}>
          <CustomerChoiceField
            value={draft.customer}
            onChange={customer => change({customer})}
            placeholder={t(`${entity}.edit.pickCustomer`)}
            missing={marks.includes('customer')}
            fixed={editing}
            disabled={sheet.saving}
          />
        </SheetField>
      </View>
      {children}
      <EntityCustomFieldsSection custom={custom} disabled={sheet.saving} registerField={registerField} />
      {fileLists.map(({label, list}) => (
        <SheetField key={label} quiet label={label}>
          <AttachmentEditor value={list.files} onChange={list.setFiles} disabled={sheet.saving} />
        </SheetField>
      ))}
    </SaveSheet>
  )
}
