import type {TextKey} from '@/core/language/i18n'
import type {FieldInput} from '@/entity/form/FormFields'
import type {CreatedFollowup, FollowupEntityType, FollowupInput} from '@/features/followups/followupService'

/** Where the follow-up forms of customers, leads and opportunities differ. */
export interface FollowupKind {
  entityType: FollowupEntityType
  create: (entityId: string, input: FollowupInput) => Promise<CreatedFollowup | void>
  /** The key of `metadata` under which the server keeps the status that was chosen with a follow-up. */
  storedStatusKey?: string
  /** The status that the record has now, for a workspace that wants one with every follow-up. */
  readStatus?: (entityId: string) => Promise<string | null>
  /** Draws the method and the result. */
  OptionInput: FieldInput
  /** Draws the status row. */
  StatusInput?: FieldInput
  texts: Record<'createTitle' | 'editTitle' | 'placeholder' | 'required' | 'created' | 'updated', TextKey>
}
