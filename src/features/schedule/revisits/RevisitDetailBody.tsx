import {StyleSheet, View} from 'react-native'
import {formatDate} from '@/core/language/format'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {PageScroll} from '@/design/pages/PageScroll'
import {tokens} from '@/design/theme/tokens'
import {InfoBlock, InfoCard, InfoRow, type InfoRowProps} from '@/entity/profile/InfoCard'
import {isRevisitActionable, type RevisitRecord} from './revisitService'
import {RevisitStatusTag} from './RevisitStatusTag'

interface RevisitDetailBodyProps {
  revisit: RevisitRecord
  onComplete: () => void
  onCancel: () => void
}

export function RevisitDetailBody({revisit, onComplete, onCancel}: RevisitDetailBodyProps) {
  const t = useT()
  const text = useRuntimeText()
  const lang = useLanguage()
  const {customer, status, content} = revisit
  const named = (field: 'type' | 'satisfaction' | 'intention') => {
    const value = revisit[field]
    return value && text(`revisits.${field}.${value}`, value)
  }
  return (
    <PageScroll>
      <View style={styles.row}>
        <DvText variant="h2" color="title" role="heading" style={styles.name}>
          {customer?.name || t('common.filterEmptyValue')}
        </DvText>
        <View>
          <RevisitStatusTag status={status} />
        </View>
      </View>
      {isRevisitActionable(status) && (
        <View style={styles.row}>
          <DvButton variant="text" icon="checkmark-circle-outline" onPress={onComplete}>
            {t('revisits.actions.complete')}
          </DvButton>
          <DvButton variant="text" color="danger" icon="close-circle-outline" onPress={onCancel}>
            {t('revisits.actions.cancel')}
          </DvButton>
        </View>
      )}
      <InfoCard>
        <MetaRow label={t('revisits.field.customer')} value={customer?.name} />
        <MetaRow label={t('revisits.field.dueAt')} value={formatDate(revisit.dueAt, lang)} />
        <MetaRow label={t('revisits.field.target')} value={revisit.targetUser?.name} />
        <MetaRow label={t('revisits.field.reviewer')} value={revisit.reviewer?.name} />
        <MetaRow label={t('schedule.detail.type')} value={named('type')} />
      </InfoCard>
      {status === 'completed' && (
        <InfoCard>
          <MetaRow label={t('revisits.field.satisfaction')} value={named('satisfaction')} />
          <MetaRow label={t('revisits.field.intention')} value={named('intention')} />
          {Boolean(content) && (
            <InfoBlock label={t('revisits.field.content')}>
              <DvText variant="caption">{content}</DvText>
            </InfoBlock>
          )}
          <MetaRow label={t('revisits.field.completedAt')} value={formatDate(revisit.completedAt, lang)} />
        </InfoCard>
      )}
    </PageScroll>
  )
}

function MetaRow(row: InfoRowProps) {
  return row.value ? <InfoRow {...row} /> : null
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flex: 1},
})
