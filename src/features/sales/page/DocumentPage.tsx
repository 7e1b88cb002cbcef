import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {PageScroll} from '@/design/pages/PageScroll'
import {tokens} from '@/design/theme/tokens'
import {RecordPage} from '@/entity/page/RecordPage'
import {EntityTagPickerSheet} from '@/entity/tags/EntityTagPickerSheet'
import {DOCUMENT_ICONS, type SalesDocument} from '@/features/sales/salesDocument'
import {DocumentStatusSheet} from '@/features/sales/status/DocumentStatusSheet'
import {DocumentStatusTag} from '@/features/sales/status/DocumentStatusTag'
import {DetailAction} from './DetailAction'
import {EntityAttachmentCard} from './EntityAttachmentCard'
import type {OfferedAction, useDocumentPage} from './useDocumentPage'

interface DocumentPageProps<Shown> {
  page: ReturnType<typeof useDocumentPage<Shown>>
  number?: string | null
  /** The heading, where the document has one besides its number. */
  name?: string | null
  actions: OfferedAction[]
  /** Besides those for status and tags. */
  sheets: ReactNode
  /** The sections between the actions and the files. */
  children: (document: Shown) => ReactNode
}

/** The page of a quote, a contract or an order. */
export function DocumentPage<Shown extends SalesDocument>(props: DocumentPageProps<Shown>) {
  const {page, number, name, actions, sheets, children} = props
  const {entity, id, record} = page
  const t = useT()
  const heading = name || number
  return (
    <RecordPage
      title={number || t(`${entity}.title`)}
      record={record}
      keepBody
      failedTitle={t(`${entity}.loadFailed`)}
      notFound={{icon: DOCUMENT_ICONS[entity], title: t(`${entity}.emptyTitle`), buttonText: undefined}}
      sheets={
        record.data && (
          <>
            {sheets}
            <DocumentStatusSheet
              {...page.propsOf('status')}
              entity={entity}
              id={id}
              currentStatus={record.data.status}
              onSuccess={page.reload}
            />
            <EntityTagPickerSheet
              {...page.propsOf('tags')}
              entityType={entity}
              entityId={id}
              entityName={heading}
              onSuccess={page.reload}
            />
          </>
        )
      }
    >
      {document => (
        <PageScroll>
          <View style={styles.title}>
            <DvText variant="h2" color="title" style={styles.heading}>
              {heading}
            </DvText>
            <DocumentStatusTag entity={entity} status={document.status} />
          </View>
          <View role="toolbar" style={styles.actions}>
            {actions.map(action => action && <DetailAction key={action.icon} {...action} />)}
          </View>
          {children(document)}
          <EntityAttachmentCard {...page.files} title={t(`${entity}.attachments`)} keys={document.attachmentKeys} />
        </PageScroll>
      )}
    </RecordPage>
  )
}

const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md},
  heading: {flex: 1, minWidth: 0},
  actions: {flexDirection: 'row', flexWrap: 'wrap', columnGap: tokens.spacing.lg, rowGap: tokens.spacing.sm},
})
