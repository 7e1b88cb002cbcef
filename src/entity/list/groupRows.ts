export type GroupedRow<Group, Row> = {kind: 'header'; group: Group; key: string} | {kind: 'item'; data: Row; key: string}

/** A group that has rows: where its heading stands, and how many they are. */
export interface GroupAnchor<Group> {
  group: Group
  index: number
  count: number
}

/** The rows in the order of their groups, each group under a heading. Inside a group they keep their order. */
export function groupRows<Group extends string, Row extends {id: string}>(
  records: readonly Row[],
  order: readonly Group[],
  groupOf: (row: Row) => Group,
) {
  const groups = records.map(groupOf)
  const rows: GroupedRow<Group, Row>[] = []
  const anchors: GroupAnchor<Group>[] = []
  for (const group of order) {
    const own = records.filter((_, at) => groups[at] === group)
    if (own.length === 0) continue
    anchors.push({group, index: rows.length, count: own.length})
    rows.push({kind: 'header', group, key: `__h_${group}`}, ...own.map(data => ({kind: 'item' as const, data, key: data.id})))
  }
  return {rows, anchors, stickyIndices: anchors.map(anchor => anchor.index)}
}
