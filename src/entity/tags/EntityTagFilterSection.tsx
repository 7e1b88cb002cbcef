import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {createTenantCache} from '@/core/identity/tenantCache'
import {useLanguage, useT} from '@/core/language/useT'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {tokens} from '@/design/theme/tokens'
import {MultiChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listTags, type TaggedEntityType} from './tagService'
import {toLocalizedTags, type TagRecord} from './tags'

export interface EntityTagFilterSectionProps {
  entityType: TaggedEntityType
  /** Whose tags are offered, if not those of `entityType`. */
  scope?: TaggedEntityType
  /** Tag ids, in the order in which they were picked. */
  value: string[]
  onChange: (tagIds: string[]) => void
  visible?: boolean
}

const lastOffered = createTenantCache<{[Scope in TaggedEntityType]?: TagRecord[]}>(Infinity)

/**
 * Asked for at each showing until there are some. Meanwhile those of the last time stand there, so that what lies below
 * doesn't move under the finger; "awaited" when there was no last time.
 */
function useOfferedTags(scope: TaggedEntityType, visible: boolean) {
  const [known, setKnown] = useState(false)
  const [before] = useState(() => lastOffered.get())
  const {data, loading} = useLoaded(scope, () => listTags(scope), {enabled: visible && !known, keepData: true})
  if (known !== Boolean(data?.length)) setKnown(!known)
  useEffect(() => {
    if (data && !loading) lastOffered.set({...lastOffered.get(), [scope]: data})
  }, [data, loading, scope])
  return data ?? before?.[scope] ?? (loading ? 'awaited' : [])
}

/** The tags in a filter sheet; nothing where there are none, or they can't be had. */
export function EntityTagFilterSection({entityType, scope, value, onChange, visible = true}: EntityTagFilterSectionProps) {
  const t = useT()
  const language = useLanguage()
  const offered = useOfferedTags(scope ?? entityType, visible)
  if (offered === 'awaited') return <AwaitedTags />
  const tags = toLocalizedTags(offered, language)
  if (tags.length === 0) return null
  const options = tags.map(({id, name}) => ({value: id, label: name}))
  return (
    <FilterSection title={t('entityTag.filterTitle')}>
      <MultiChoiceChips options={options} value={value} onChange={(tagIds = []) => onChange(tagIds)} />
    </FilterSection>
  )
}

/** Keeps the room of a caption and two lines of chips. */
function AwaitedTags() {
  return (
    <View style={styles.awaited}>
      <DvSkeleton variant="text" width={48} height={20} />
      <DvSkeleton height={CHIP_HEIGHT} />
      <DvSkeleton height={CHIP_HEIGHT} width="60%" />
    </View>
  )
}

const CHIP_HEIGHT = 33

const styles = StyleSheet.create({awaited: {gap: tokens.spacing.sm}})
