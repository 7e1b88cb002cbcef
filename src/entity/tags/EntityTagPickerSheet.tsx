import {ScrollView, StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {PickNotice} from '@/design/picking/PickNotice'
import {SaveSheetFrame} from '@/design/sheets/SaveSheetFrame'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {TagRow} from './TagRow'
import type {TaggedEntityType} from './tagService'
import {useTagDraft} from './useTagDraft'

export interface EntityTagPickerSheetProps {
  visible: boolean
  entityType: TaggedEntityType
  entityId: string | null
  entityName?: string | null
  /** Whose tags are offered, if not those of `entityType`. */
  scope?: TaggedEntityType
  onClose: () => void
  /** The caller loads its record again. Without `saved` no clear answer has come. */
  onSuccess: (saved?: true) => void
}

/** Where the tags of any record are changed. */
export function EntityTagPickerSheet(props: EntityTagPickerSheetProps) {
  const {visible, entityType, entityId, entityName, scope, onClose, onSuccess} = props
  const t = useT()
  const {textTertiary} = useColors()
  const draft = useTagDraft(entityType, visible ? entityId : null, scope ?? entityType)
  const [save, sheet] = useSheetSave({
    visible,
    onClose,
    scope: `${entityType}.tag.save`,
    async store() {
      await draft.save()
      showToast({message: t('entityTag.saveSuccess'), kind: 'success'})
      return true as const
    },
    onStored: onSuccess,
  })
  return (
    <SaveSheetFrame
      {...sheet}
      title={t('entityTag.title')}
      maxHeight="80%"
      saveDisabled={!draft.tags}
      onSave={draft.hasChanges ? save : sheet.onClose}
    >
      {entityName ? (
        <View style={styles.subject}>
          <DvIcon name="pricetags-outline" size={16} color={textTertiary} />
          <DvText color="secondary" numberOfLines={1} style={styles.name}>
            {entityName}
          </DvText>
        </View>
      ) : null}
      <TagRows draft={draft} locked={sheet.saving} />
    </SaveSheetFrame>
  )
}

function TagRows({draft, locked}: {draft: ReturnType<typeof useTagDraft>; locked: boolean}) {
  const {tags, loading, failed, reload, selected, toggle} = draft
  const t = useT()
  if (loading) return <DvSpinner />
  if (failed) return <PickNotice text={t('common.loadFailed')} onRetry={reload} />
  if (!tags?.length) return <PickNotice text={t('entityTag.empty')} />
  return (
    <ScrollView contentContainerStyle={styles.rows}>
      {tags.map(tag => (
        <TagRow key={tag.id} tag={tag} selected={selected.includes(tag.id)} disabled={locked} onToggle={toggle} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  subject: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, paddingTop: tokens.spacing.md},
  name: {flexShrink: 1},
  rows: {paddingVertical: tokens.spacing.sm},
})
