import {useState} from 'react'
import {AttachmentEditor} from '@/entity/attachments/AttachmentEditor'
import type {AttachmentItem} from '@/entity/attachments/attachmentItem'
import {AttachmentList} from '@/entity/attachments/AttachmentList'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const FILES: AttachmentItem[] = [
  {key: 'plan', filename: `${samples.sentence}.pdf`},
  {key: 'photo', filename: 'IMG_2041.jpg'},
]

export function FileGroups() {
  const [files, setFiles] = useState(FILES)
  return (
    <Group name="AttachmentEditor · busy · AttachmentList">
      <AttachmentEditor value={files} onChange={setFiles} />
      <AttachmentEditor busy value={files.slice(1)} onChange={setFiles} />
      <AttachmentList files={FILES} />
    </Group>
  )
}
