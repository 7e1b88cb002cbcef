import {View} from 'react-native'
import {listIn, withTexts} from '@/core/http/listIn'
import {dotted} from '@/core/language/dotted'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {SheetField} from '@/design/inputs/SheetInput'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {refreshLists} from '@/entity/list/announcements'
import {ApprovalBanner} from '@/features/sales/approvals/ApprovalBanner'
import {ApprovalNoteFields, useApprovalNote} from '@/features/sales/approvals/ApprovalNoteFields'
import type {ApprovalChainNode} from '@/features/sales/approvals/approvalRequest'
import type {ApprovalPreview} from '@/features/sales/approvalService'
import type {useApprovalGate} from './useApprovalGate'

interface ApprovalSubmitSheetProps {
  visible: boolean
  scene: 'contract' | 'payment'
  gate: ReturnType<typeof useApprovalGate>
  onClose: () => void
  onSubmitted: () => void
}

/** Says who would approve, and takes a note and files for them. */
export function ApprovalSubmitSheet({visible, scene, gate, onClose, onSubmitted}: ApprovalSubmitSheetProps) {
  const t = useT()
  const note = useApprovalNote(visible)
  const {preview} = gate
  const [save, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'approvals.submit',
    async store() {
      const said = note.checked()
      return said !== null && gate.submit({reason: said.text, attachments: said.attachments})
    },
    onStored() {
      refreshLists('approvals')
      onSubmitted()
    },
  })

  return (
    <SaveSheet
      {...sheet}
      changed={note.changed}
      title={t('approvals.submit.title')}
      maxHeight="90%"
      loading={gate.previewLoading}
      saveText={t('approvals.submit.confirm')}
      saveDisabled={Boolean(preview?.blocked || preview?.hasPending)}
      onSave={save}
    >
      <ApprovalBanner title={t('approvals.submit.interceptTitle')} text={t(`approvals.submit.${scene}Desc`)} />
      {preview?.hasPending ? <ApprovalBanner tone="neutral" icon="time-outline" text={t('approvals.submit.alreadyPending')} /> : null}
      {preview?.blocked ? (
        <ApprovalBanner tone="danger" icon="alert-circle-outline" title={t('approvals.submit.blocked')} text={preview.blocked.message} />
      ) : null}
      {preview && preview.chain.length > 0 && <Approvers preview={preview} />}
      <ApprovalNoteFields
        note={note}
        label={t('approvals.submit.reason')}
        placeholder={t('approvals.submit.reasonPlaceholder')}
        lines={3}
        disabled={sheet.saving}
      />
    </SaveSheet>
  )
}

function Approvers({preview: {rule, chain}}: {preview: ApprovalPreview}) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const ruleName = (
    <DvText variant="caption" color="tertiary" numberOfLines={1} style={styles.shrinks}>
      {getLabel(rule?.name, language)}
    </DvText>
  )
  return (
    <SheetField label={t('approvals.submit.chainTitle')} aside={ruleName}>
      {chain.map(node => (
        <Level key={node.nodeIndex} node={node} />
      ))}
    </SheetField>
  )
}

function Level({node: {nodeIndex, name, mode, approvers}}: {node: ApprovalChainNode}) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const names = listIn(approvers, withTexts<{name: string}>('name')).map(approver => approver.name)
  return (
    <View accessible style={styles.level}>
      <View style={styles.head}>
        <DvText variant="caption" weight="medium" color="title" style={styles.shrinks}>
          {dotted(language, t('approvals.chain.node', {n: nodeIndex + 1}), getLabel(name, language))}
        </DvText>
        <DvStatusTag variant="info" label={t(mode === 'everyone' ? 'approvals.chain.everyone' : 'approvals.chain.anyone')} />
      </View>
      {names.length > 0 && (
        <DvText variant="caption" color="secondary" numberOfLines={2}>
          {names.join(t('common.listSeparator'))}
        </DvText>
      )}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  level: {gap: tokens.spacing.xs, padding: tokens.spacing.md, borderRadius: tokens.radius.lg, backgroundColor: colors.bgHover},
  head: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: tokens.spacing.sm},
  shrinks: {flexShrink: 1},
}))
