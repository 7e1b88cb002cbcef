import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {retrying} from '@/core/feedback/retrying'
import {ApiError, isOutOfSight} from '@/core/http/ApiError'
import {useT} from '@/core/language/useT'
import {DvEmpty, type DvEmptyProps} from '@/design/content/DvEmpty'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {PageFrame, type PageProps} from '@/design/pages/PageFrame'
import {tokens} from '@/design/theme/tokens'
import type {Loaded} from '@/entity/loading/useLoaded'

/** Stands in for a status strip, a contact strip and the sections below them. */
export const STRIPS_SKELETON = [56, 48, 220]

interface Notices {
  /** Above the reason and Retry when the record could not be loaded. */
  failedTitle: string
  /** What differs from that notice when the server answers without a record. */
  notFound?: DvEmptyProps
  /** Shown for a 403; without it a refusal is a failure like any other. */
  noAccess?: DvEmptyProps
}

export interface RecordPageProps<Shown> extends PageProps, Notices {
  record: Pick<Loaded<Shown | null>, 'data' | 'error' | 'loading' | 'reload'>
  /** The heights of the blocks that stand in for the body while it loads; without them a caption does. */
  skeleton?: readonly number[]
  /** A reload only hides the body, so that an upload in it goes on; otherwise the body starts afresh. */
  keepBody?: boolean
  /** The bar also stays during a reload, and after one that failed, unless the record is gone. */
  keepBar?: boolean
  /** The body. It scrolls by itself: plain sections go into a `PageScroll`. */
  children: (record: Shown) => ReactNode
}

/** The page of one record. Title and `sheets` are there in every state; body and `bottomBar` only with the record. */
export function RecordPage<Shown>(props: RecordPageProps<Shown>) {
  const {record, skeleton, keepBody, keepBar, failedTitle, notFound, noAccess, children, bottomBar, ...page} = props
  const {data, error, loading} = record
  const ready = Boolean(data) && !loading && !error
  return (
    <PageFrame {...page} bottomBar={(keepBar ? Boolean(data) && !isOutOfSight(error) : ready) && bottomBar}>
      {loading && <Waiting skeleton={skeleton} />}
      {!loading && !ready && <Notice error={error} onRetry={record.reload} {...{failedTitle, notFound, noAccess}} />}
      {data && (ready || keepBody) ? (
        <View collapsable={false} style={ready ? styles.body : styles.hidden}>
          {children(data)}
        </View>
      ) : null}
    </PageFrame>
  )
}

function Waiting({skeleton}: {skeleton?: readonly number[]}) {
  const caption = useT()('common.loading')
  if (!skeleton) {
    return (
      <View style={styles.centred}>
        <DvText color="tertiary" style={styles.caption}>
          {caption}
        </DvText>
      </View>
    )
  }
  return (
    <View accessible role="progressbar" aria-label={caption} style={styles.skeleton}>
      {skeleton.map((height, index) => (
        <DvSkeleton key={index} height={height} />
      ))}
    </View>
  )
}

function Notice({error, onRetry, failedTitle, notFound, noAccess}: Notices & {error: Error | null; onRetry: () => void}) {
  const t = useT()
  const failed: DvEmptyProps = {
    icon: 'cloud-offline-outline',
    title: failedTitle,
    buttonText: t('common.retry'),
    onButtonPress: retrying(onRetry),
    ...(error ? {description: failureText(error)} : notFound),
  }
  const refused = error instanceof ApiError && error.status === 403
  return (
    <View style={styles.centred}>
      <DvEmpty {...(refused && noAccess ? noAccess : failed)} />
    </View>
  )
}

const styles = StyleSheet.create({
  body: {flex: 1},
  hidden: {display: 'none'},
  centred: {flex: 1, justifyContent: 'center'},
  caption: {textAlign: 'center'},
  skeleton: {flex: 1, gap: tokens.spacing.md, padding: tokens.spacing.base, overflow: 'hidden'},
})
