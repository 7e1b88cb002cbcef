import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listTags, type TaggedEntityType} from './tagService'
import {toggleTag, toLocalizedTags} from './tags'

export interface EntityTagFilterSectionProps {
  entityType: TaggedEntityType
  /** Whose tags are offered, if not those of `entityType`. */
  scope?: TaggedEntityType
  /** Tag ids, in the order in which they were picked. */
  value: readonly string[]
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
  return (
    <View style={styles.section}>
      <DvText variant="caption" color="secondary">
        {t('entityTag.filterTitle')}
      </DvText>
      <View style={styles.chips}>
        {tags.map(({id, name}) => (
          <DvFilterChip key={id} label={name} selected={value.includes(id)} onPress={() => onChange(toggleTag(value, id))} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: {gap: tokens.spacing.sm},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
})
