import {fieldsIn, listIn} from '@/core/http/listIn'
import {dotted} from '@/core/language/dotted'
import {isAttachmentItem} from '@/entity/attachments/attachmentItem'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import {valueInWords} from '@/entity/fields/valueInWords'

export const COLUMNS = 3
/** So many letters take about two lines of a column. */
const COLUMN_HOLDS = 24

interface ProfileCell {
  key: string
  label: string
  text: string
  /** It has a row of its own: in one column a region or a long text would be a tower. */
  wide: boolean
}

/** What a record has to show for these fields, in their order; fields without a value are left out. */
export function profileOf(record: object, fields: readonly FieldConfig[], lang: string) {
  const entries = fields.map(field => ({
    field,
    key: field.key,
    label: labelText(field.label, lang) || field.key,
    value: readFieldValue(record, field.key),
  }))
  return {
    cells: entries.flatMap(({field, key, label, value}) => {
      const text = field.type === 'attachment' ? '' : valueInWords(field, value, lang, entries => dotted(lang, ...entries))
      return text ? [{key, label, text, wide: field.type === 'region' || text.length > COLUMN_HOLDS}] : []
    }),
    attachments: entries.flatMap(({field, key, label, value}) => {
      const files = field.type === 'attachment' ? listIn(value, isAttachmentItem) : []
      return files.length > 0 ? [{key, label, files}] : []
    }),
  }
}

export function rowsOf(cells: readonly ProfileCell[]) {
  const rows: ProfileCell[][] = []
  for (const cell of cells) {
    const last = rows.at(-1)
    if (last && last.length < COLUMNS && !last[0]?.wide && !cell.wide) last.push(cell)
    else rows.push([cell])
  }
  return rows
}

export function hasVisibleProfileCells(record: object, fields: readonly FieldConfig[], lang: string) {
  const {cells, attachments} = profileOf(record, fields, lang)
  return cells.length + attachments.length > 0
}

const readFieldValue = (record: object, key: string) =>
  fieldsIn(record)[key] ?? fieldsIn(fieldsIn(record).metadata)[key]
