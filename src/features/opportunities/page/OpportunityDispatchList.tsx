import {StyleSheet, View} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {retrying} from '@/core/feedback/retrying'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {DispatchRecord} from '@/features/dispatch/dispatchService'
import {openDispatch} from '@/features/dispatch/openDispatch'
import {DispatchStatusBadge} from '@/features/dispatch/status/DispatchStatusBadge'
import {listOpportunityDispatches} from '@/features/opportunities/opportunityService'

/** The work orders that went to partners for an opportunity. */
export function OpportunityDispatchList({opportunityId}: {opportunityId: string}) {
  const t = useT()
  const {data = [], loading, error, reload, refreshQuietly} = useLoaded(opportunityId, options =>
    listOpportunityDispatches(opportunityId, options),
  )
  useOnFocus(refreshQuietly, {skipFirst: true})
  if (error) {
    return (
      <DvEmpty
        icon="cloud-offline-outline"
        title={t('dispatches.loadFailed')}
        description={failureText(error)}
        buttonText={t('common.retry')}
        onButtonPress={retrying(reload)}
      />
    )
  }
  if (!loading && data.length === 0) return <DvEmpty icon="git-branch-outline" title={t('detailTabs.emptyDispatches')} />
  return (
    <View style={styles.column}>
      {loading
        ? [1, 2].map(key => <DvSkeleton key={key} height={88} />)
        : data.map(dispatch => <PartnerCard key={dispatch.id} dispatch={dispatch} />)}
    </View>
  )
}

function PartnerCard({dispatch: {id, partnership, status, dispatchedAt, rejectReason}}: {dispatch: DispatchRecord}) {
  const time = formatDateTime(dispatchedAt, useLanguage())
  return (
    <DvCard style={styles.card} onPress={() => openDispatch(id)}>
      <View style={styles.head}>
        <DvText weight="semibold" numberOfLines={1} style={styles.name}>
          {partnership?.companyName || '—'}
        </DvText>
        <DispatchStatusBadge status={status} />
      </View>
      {Boolean(time) && (
        <DvText variant="caption" color="tertiary">
          {time}
        </DvText>
      )}
      {Boolean(rejectReason) && (
        <DvText variant="caption" color="secondary">
          {rejectReason}
        </DvText>
      )}
    </DvCard>
  )
}

const styles = StyleSheet.create({
  column: {gap: tokens.spacing.md},
  card: {gap: tokens.spacing.xs},
  head: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flex: 1},
})
