import {create} from 'zustand'

interface OtaUpdateInfo {
  /** ISO 8601. */
  createdAt: string
}

interface OtaUpdateState {
  /** The sheet is open. */
  visible: boolean
  checking: boolean
  /** The update is being fetched and applied. */
  downloading: boolean
  /** Found in this run; also after the sheet has been put away. */
  available: boolean
  info: OtaUpdateInfo | null
  /** Why the update could not be applied. */
  error: string | null
  /** When a check last succeeded, in milliseconds; 0 before that. */
  lastCheckedAt: number
  showUpdate: (info: OtaUpdateInfo) => void
  hide: () => void
  reopen: () => void
  setChecking: (checking: boolean) => void
  setDownloading: (downloading: boolean) => void
  setError: (error: string | null) => void
  markChecked: () => void
}

export const useOtaUpdateStore = create<OtaUpdateState>(set => ({
  visible: false,
  checking: false,
  downloading: false,
  available: false,
  info: null,
  error: null,
  lastCheckedAt: 0,
  showUpdate: info =>
    set({visible: true, available: true, info, downloading: false, error: null, lastCheckedAt: Date.now()}),
  hide: () => set({visible: false, downloading: false, error: null}),
  reopen: () => set({visible: true, downloading: false, error: null}),
  setChecking: checking => set({checking}),
  setDownloading: downloading => set({downloading}),
  setError: error => set({error}),
  markChecked: () => set({lastCheckedAt: Date.now()}),
}))
