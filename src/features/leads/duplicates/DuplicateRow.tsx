import {StyleSheet, View} from 'react-native'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {MatchBox} from '@/entity/duplicates/MatchBox'
import type {LeadDuplicateInfo} from '@/features/leads/leadService'
import {LeadStatusTag} from '@/features/leads/status/LeadStatusTag'

interface DuplicateRowProps {
  duplicate: LeadDuplicateInfo
  merging: boolean
  disabled: boolean
  onMerge: () => void
}

export function DuplicateRow({duplicate: {name, phone, status, ownerName}, merging, disabled, onMerge}: DuplicateRowProps) {
  const t = useT()
  const language = useLanguage()
  return (
    <MatchBox action={{label: t('leads.duplicate.mergeBtn'), loading: merging, disabled, onPress: onMerge}}>
      <View style={styles.title}>
        <DvText weight="medium" numberOfLines={1} style={styles.name}>
          {name || t('common.filterEmptyValue')}
        </DvText>
        <LeadStatusTag status={status} />
      </View>
      {phone ? (
        <DvText variant="caption" color="secondary">
          {phone}
        </DvText>
      ) : null}
      {ownerName ? (
        <DvText variant="caption" color="tertiary">
          {labelled(language, t('leads.field.owner'), ownerName)}
        </DvText>
      ) : null}
    </MatchBox>
  )
}

const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flexShrink: 1},
})
