import {useState} from 'react'
import {useLanguage, useT} from '@/core/language/useT'
import {MultiChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listTags, type TaggedEntityType} from './tagService'
import {toLocalizedTags} from './tags'

export interface EntityTagFilterSectionProps {
  entityType: TaggedEntityType
  /** Whose tags are offered, if not those of `entityType`. */
  scope?: TaggedEntityType
  /** Tag ids, in the order in which they were picked. */
  value: string[]
  onChange: (tagIds: string[]) => void
  visible?: boolean
}

/** Asked for at each showing until there are some. */
function useOfferedTags(scope: TaggedEntityType, visible: boolean) {
  const [known, setKnown] = useState(false)
  const {data} = useLoaded(scope, () => listTags(scope), {enabled: visible && !known, keepData: true})
  if (known !== Boolean(data?.length)) setKnown(!known)
  return data
}

/** The tags in a filter sheet; nothing where there are none, or they can't be had. */
export function EntityTagFilterSection({entityType, scope, value, onChange, visible = true}: EntityTagFilterSectionProps) {
  const t = useT()
  const language = useLanguage()
  const tags = toLocalizedTags(useOfferedTags(scope ?? entityType, visible), language)
  if (tags.length === 0) return null
  const options = tags.map(({id, name}) => ({value: id, label: name}))
  return (
    <FilterSection title={t('entityTag.filterTitle')}>
      <MultiChoiceChips options={options} value={value} onChange={(tagIds = []) => onChange(tagIds)} />
    </FilterSection>
  )
}
