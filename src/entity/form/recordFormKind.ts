import type {TextKey} from '@/core/language/i18n'
import type {FieldConfig, FieldType} from '@/entity/fields/fieldConfigService'
import type {FieldValues} from './matchesVisibility'
import type {Position} from './pendingGeocode'

export interface FormRecord extends Partial<Position> {
  /** An update names the one that it changes, and is refused once there is a newer one. */
  version?: number | null
  metadata?: FieldValues | null
}

/** What a record keeps beside its `metadata`: texts, and lists of texts. */
export type TopValues = Record<string, string | string[]>

export interface RecordDraft<Top> {
  top: Top
  metadata: FieldValues
}

/** A kind of record whose whole form is the workspace's: all in which it differs from the others. */
export interface RecordFormKind<Stored extends FormRecord, Top extends TopValues> {
  /** "customers", "leads". */
  entity: string
  /** The fields that read and write `top`. */
  topKeys: readonly (keyof Top & string)[]
  /** The one of them that the server gives out: it is only shown. */
  numberKey: keyof Top & string
  /** Those that can't be changed once the record exists, and so are never asked for then. */
  keysFixedInEdit?: readonly string[]
  hiddenKeys: readonly string[]
  hiddenTypes: readonly FieldType[]
  /** Of a stored record, or of a new one in a workspace with these fields. Fields may depend on all that it gives. */
  topOf: (record: Stored | null, fields: readonly FieldConfig[]) => Top
  get: (id: string) => Promise<Stored | null | undefined>
  create: (draft: RecordDraft<Top>, position: Position | null) => Promise<Stored | undefined>
  /** Shows no toast when it is refused for a newer version (409). */
  update: (id: string, draft: RecordDraft<Top>, loaded: Stored) => Promise<Stored | undefined>
  updateGeocode: (id: string, position: Position) => Promise<unknown>
  /** Why a new record can't be saved, beside its required fields. */
  objectionToNew?: (draft: RecordDraft<Top>) => TextKey | null
  texts: Record<'createTitle' | 'editTitle' | 'loadFailed' | 'created' | 'updated', TextKey>
}
