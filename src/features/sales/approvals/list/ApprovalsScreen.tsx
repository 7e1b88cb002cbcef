import {router} from 'expo-router'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
import {PageFrame} from '@/design/pages/PageFrame'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {tokens} from '@/design/theme/tokens'
import {PagedList} from '@/entity/list/PagedList'
import {ApprovalBanner} from '@/features/sales/approvals/ApprovalBanner'
import {useNoAccessNotice} from '@/features/sales/approvals/useNoAccessNotice'
import type {ApprovalTab} from '@/features/sales/approvalService'
import {useApprovalBadgeStore} from '@/features/sales/useApprovalBadgeStore'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'
import {ApprovalCard} from './ApprovalCard'
import {useApprovalList} from './useApprovalList'

const openRequest = (id: string) => router.navigate({pathname: '/approvals/[id]', params: {id}})

export function ApprovalsScreen() {
  const t = useT()
  const back = useModuleNavBack()
  const {search, debouncedSearch: keyword, onSearchChange} = useDebouncedSearch()
  const [chosenTab, setTab] = useState<ApprovalTab>('pending')
  const mayManage = useAuthStore(state => userHasPermission(state.user?.role, 'approvals', 'manage'))
  // The screen outlives a change of workspace, and the right may not.
  const tab = chosenTab === 'all' && !mayManage ? 'pending' : chosenTab
  const {forbidden, keywordTruncated, timeoutHours, ...list} = useApprovalList({tab, keyword})
  useOnFocus(useApprovalBadgeStore(state => state.refresh))

  const noAccess = useNoAccessNotice()
  const emptyTexts = `approvals.empty.${keyword ? 'filtered' : tab}` as const
  const empty = forbidden
    ? noAccess
    : ({
        icon: keyword ? 'search-outline' : 'checkmark-circle-outline',
        title: t(`${emptyTexts}.title`),
        description: t(`${emptyTexts}.desc`),
      } as const)
  const title = t('approvals.title')

  return (
    <PageFrame {...back} title={list.loading || list.items.length === 0 ? title : `${title}  ${list.total}`}>
      <View style={styles.header}>
        <DvListSearchBar search={search} onSearchChange={onSearchChange} placeholder={t('approvals.searchPlaceholder')} />
        <Tabs tab={tab} withAll={mayManage} onChange={setTab} />
        {keywordTruncated && <ApprovalBanner text={t('approvals.keywordTruncated')} />}
      </View>
      <PagedList
        list={list}
        skeletons={5}
        emptyIcon={empty.icon}
        renderRow={request => (
          <ApprovalCard data={request} timeoutHours={timeoutHours} waitingOnMe={tab === 'pending'} onPress={openRequest} />
        )}
        texts={{
          failed: t('approvals.loadFailed'),
          retry: t('common.retry'),
          emptyTitle: empty.title,
          emptyBody: empty.description,
          end: t('common.noMore'),
        }}
      />
    </PageFrame>
  )
}

const TABS: ApprovalTab[] = ['pending', 'handled', 'submitted']

/** They alone hear of a new count, so that it redraws no card. */
function Tabs({tab, withAll, onChange}: {tab: ApprovalTab; withAll: boolean; onChange: (tab: ApprovalTab) => void}) {
  const t = useT()
  const count = useApprovalBadgeStore(state => state.count)
  const options = (withAll ? [...TABS, 'all' as const] : TABS).map(value => {
    const label = t(`approvals.tabs.${value}`)
    return {value, label: value === 'pending' && count > 0 ? `${label} ${count > 99 ? '99+' : count}` : label}
  })
  return <DvSegmentedTabs scrollable density="sm" value={tab} options={options} onChange={onChange} />
}

const styles = StyleSheet.create({
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
