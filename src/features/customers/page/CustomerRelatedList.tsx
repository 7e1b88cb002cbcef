import {router} from 'expo-router'
import {StyleSheet} from 'react-native'
import {formatDate} from '@/core/language/format'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {LoadMoreList} from '@/entity/list/LoadMoreList'
import {usePagedList} from '@/entity/list/usePagedList'
import {loadKind, type ListedKind, type RelatedListItem} from './relatedKinds'

const RELATED_PAGE_SIZE = 10

interface CustomerRelatedListProps {
  kind: ListedKind
  customerId: string
  providerId?: string | null
}

/** The pane of a tab that lists a customer's records of one kind. */
export function CustomerRelatedList({kind, customerId, providerId}: CustomerRelatedListProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const lang = useLanguage()
  const list = usePagedList(
    [kind, customerId, providerId, lang],
    (page, pageSize, options) =>
      loadKind(kind, {customerId, page, pageSize, options, ...(kind === 'dispatches' && {providerId})}, runtimeText, lang),
    {entity: kind, madeOfRecords: true, pageSize: RELATED_PAGE_SIZE, endsAtTotal: true},
  )
  return (
    <LoadMoreList
      list={list}
      renderRow={item => <RelatedCard item={item} />}
      texts={{failed: t('customerRelated.loadError'), emptyTitle: t('customerRelated.empty')}}
    />
  )
}

function RelatedCard({item: {title, detail, date, route}}: {item: RelatedListItem}) {
  const day = formatDate(date, useLanguage())
  return (
    <DvCard accessible padding="md" style={styles.card} onPress={route ? () => router.navigate(route) : undefined}>
      <DvText weight="semibold" numberOfLines={1}>
        {title}
      </DvText>
      {Boolean(detail) && (
        <DvText variant="caption" color="secondary" numberOfLines={2}>
          {detail}
        </DvText>
      )}
      {Boolean(day) && (
        <DvText variant="caption" color="tertiary">
          {day}
        </DvText>
      )}
    </DvCard>
  )
}

const styles = StyleSheet.create({card: {gap: 2}})
