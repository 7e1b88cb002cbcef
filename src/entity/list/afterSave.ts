export interface ListToRefresh {
  refreshQuietly: () => void
  reload: () => void
}

/**
 * What comes after a sheet over a list has saved. Without `stored` no clear answer has come, and the rows may be wrong:
 * they are read anew in sight.
 */
export const afterSave = (list: ListToRefresh) => (stored?: unknown) => (stored ? list.refreshQuietly() : list.reload())
