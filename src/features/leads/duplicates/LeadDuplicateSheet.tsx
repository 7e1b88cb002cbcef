import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {PickNotice} from '@/design/picking/PickNotice'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {tokens} from '@/design/theme/tokens'
import {announceDeletion} from '@/entity/list/announcements'
import {mergeLeads, type LeadDuplicateInfo, type LeadRecord} from '@/features/leads/leadService'
import {DuplicateRow} from './DuplicateRow'

interface LeadDuplicateSheetProps {
  visible: boolean
  /** The lead that remains. */
  primaryLead: LeadRecord | null
  duplicates: LeadDuplicateInfo[]
  onClose: () => void
  /** Without the id of the lead that is gone no clear answer has come. */
  onMerged: (mergedId?: string) => void
}

/** Nobody can be asked to merge into “”. */
const calledBy = ({name, phone, id}: LeadDuplicateInfo) => name || phone || id

/** The possible duplicates of a lead, each of which can be merged into it. */
export function LeadDuplicateSheet({visible, primaryLead, duplicates, onClose, onMerged}: LeadDuplicateSheetProps) {
  const t = useT()
  const [chosenId, setChosenId] = useState<string | null>(null)
  const [merge, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'lead.merge',
    async store(primaryId: string, secondaryId: string) {
      setChosenId(secondaryId)
      await mergeLeads(primaryId, secondaryId)
      announceDeletion('leads', secondaryId)
      showToast({message: t('leads.duplicate.mergeSuccess'), kind: 'success'})
      return secondaryId
    },
    onStored: onMerged,
    failure: {message: failureText},
  })

  function askToMerge(duplicate: LeadDuplicateInfo) {
    if (!primaryLead) return
    showConfirm({
      title: t('leads.duplicate.mergeConfirmTitle'),
      body: t('leads.duplicate.mergeConfirmBody', {primary: calledBy(primaryLead), secondary: calledBy(duplicate)}),
      confirmText: t('leads.duplicate.mergeBtn'),
      onConfirm: () => merge(primaryLead.id, duplicate.id),
    })
  }

  return (
    <DvBottomSheet {...sheet} title={t('leads.duplicate.sheetTitle')} maxHeight="80%">
      <ScrollView contentContainerStyle={styles.rows}>
        <DvText variant="caption" color="secondary">
          {t('leads.duplicate.intro', {name: primaryLead ? calledBy(primaryLead) : ''})}
        </DvText>
        {duplicates.length === 0 && <PickNotice text={t('leads.duplicate.empty')} />}
        {duplicates.map(duplicate => (
          <DuplicateRow
            key={duplicate.id}
            duplicate={duplicate}
            merging={sheet.saving && duplicate.id === chosenId}
            disabled={sheet.saving}
            onMerge={() => askToMerge(duplicate)}
          />
        ))}
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({rows: {gap: tokens.spacing.md, paddingVertical: tokens.spacing.md}})
