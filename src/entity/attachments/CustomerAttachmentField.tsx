import {listIn} from '@/core/http/listIn'
import {AttachmentEditor, type AttachmentEditorProps} from './AttachmentEditor'
import {isAttachmentItem} from './attachmentItem'

type CustomerAttachmentFieldProps = Pick<AttachmentEditorProps, 'onChange' | 'disabled'> & {value: unknown}

/** The files of a custom field, whatever is stored in it: what is no file isn't shown. */
export function CustomerAttachmentField({value, onChange, disabled}: CustomerAttachmentFieldProps) {
  return <AttachmentEditor value={listIn(value, isAttachmentItem)} onChange={onChange} disabled={disabled} />
}
