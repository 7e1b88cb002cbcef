/** A list's tag filter for `givenParams`. Asking for the records without any tag leaves the chosen ones out. */
export const tagParams = ({untagged, tagIds}: {untagged?: boolean; tagIds?: string[]}) => ({
  untagged: untagged && 'true',
  tagIds: !untagged && tagIds?.join(','),
})
