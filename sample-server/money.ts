/** What 1 in the Gulf stands for in a workspace's own money: Saigon reckons in dong. */
export const moneyUnit = (workspaceId: string) => (workspaceId === 'ws-lotus' ? 7000 : 1)

const AMOUNTS = ['budget', 'amount', 'closedAmount', 'totalAmount', 'paidAmount', 'unitPrice']

/** The entry with every amount in it, however deep, in the workspace's own money. */
export function inMoneyOf<Entry extends object>(workspaceId: string, entry: Entry): Entry {
  const unit = moneyUnit(workspaceId)
  if (unit === 1) return entry
  const isAmount = (key: string, value: unknown) => typeof value === 'number' && AMOUNTS.includes(key)
  return JSON.parse(JSON.stringify(entry), (key, value) => (isAmount(key, value) ? value * unit : value))
}
