import {refreshFigures} from './announcements'

export interface ListToRefresh {
  /** With the `id` of a row, that one is right before the others have been read again. */
  refreshQuietly: (id?: string) => void
  reload: () => void
}

/**
 * What comes after a sheet over a list has saved; `id` is that of the row it was about. Without `stored` no clear
 * answer has come, and the rows may be wrong: they are read anew in sight.
 */
export const afterSave = (list: ListToRefresh, id?: string) => (stored?: unknown) => {
  refreshFigures()
  if (stored) list.refreshQuietly(id)
  else list.reload()
}
