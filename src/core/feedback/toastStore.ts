import {create} from 'zustand'

export type ToastKind = 'info' | 'success' | 'warning' | 'error'

interface ToastOptions {
  message: string
  kind?: ToastKind
  durationMs?: number
}

interface ToastState {
  visible: boolean
  message: string
  kind: ToastKind
  durationMs: number
  /** Counts the toasts shown: a new one must start its time anew even when it reads like the last. */
  shown: number
  show: (options: ToastOptions) => void
  hide: () => void
}

export const useToastStore = create<ToastState>(set => ({
  visible: false,
  message: '',
  kind: 'info',
  durationMs: 3500,
  shown: 0,
  show: ({message, kind = 'info', durationMs = 3500}) =>
    set(({shown}) => ({visible: true, message, kind, durationMs, shown: shown + 1})),
  hide: () => set({visible: false}),
}))

/** Shows one short message at the bottom of the screen, in place of any that is showing. */
export const showToast = (options: ToastOptions) => useToastStore.getState().show(options)
