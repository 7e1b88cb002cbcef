import type {ReactNode} from 'react'
import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {useOnFocus} from '@/design/pages/useOnFocus'
import type {Loaded} from '@/entity/loading/useLoaded'

interface CardPageProps<Data> {
  loaded: Omit<Loaded<Data | null | undefined>, 'replace' | 'reloadBy'>
  title: TextKey
  loadError: TextKey
  retry: TextKey
  bottomBar?: ReactNode
  children: (data: Data) => ReactNode
}

/** The page of a conversation's customer card. An empty answer is a failed one. */
export function CardPage<Data>({loaded, title, loadError, retry, bottomBar, children}: CardPageProps<Data>) {
  const {data, loading, error, reload} = loaded
  const t = useT()
  // On its own page a lead may have become a customer.
  useOnFocus(reload, {skipFirst: true})
  return (
    <DvDetailPage
      title={t(title)}
      bottomBar={loading || error ? null : bottomBar}
      loading={loading}
      loadingContent={<DvSpinner />}
      error={error ?? !data}
      errorContent={<DvEmpty icon="cloud-offline-outline" title={t(loadError)} buttonText={t(retry)} onButtonPress={reload} />}
    >
      {data ? children(data) : null}
    </DvDetailPage>
  )
}
