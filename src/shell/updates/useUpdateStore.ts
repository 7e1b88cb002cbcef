import {create} from 'zustand'

/** The newest package, as the server names it. */
export interface AppVersionInfo {
  versionCode: number
  versionName: string
  /** The lowest installed build that may go on without the update. */
  minVersionCode: number
  forceUpdate: boolean
  /** May be empty. */
  updateLog: string
  downloadUrl: string
}

interface UpdateState {
  /** The dialog is open. */
  visible: boolean
  versionInfo: AppVersionInfo | null
  downloading: boolean
  /** 0 to 1. */
  progress: number
  error: string | null
  /** The phone does not let this app install packages. */
  installBlocked: boolean
  showUpdate: (info: AppVersionInfo) => void
  /** Also forgets the offered version. */
  hide: () => void
  setDownloading: (downloading: boolean) => void
  setProgress: (progress: number) => void
  setError: (error: string | null) => void
  setInstallBlocked: (blocked: boolean) => void
}

const START = {visible: false, versionInfo: null, downloading: false, progress: 0, error: null, installBlocked: false}

export const useUpdateStore = create<UpdateState>(set => ({
  ...START,
  showUpdate: versionInfo => set({...START, visible: true, versionInfo}),
  hide: () => set(START),
  setDownloading: downloading => set({downloading}),
  setProgress: progress => set({progress}),
  setError: error => set({error}),
  setInstallBlocked: installBlocked => set({installBlocked}),
}))
