import {create} from 'zustand'
import {currentIdentity, onIdentityChange} from '@/core/identity/onIdentityChange'
import type {IconName} from '@/design/content/DvIcon'

/** What a press starts; while its promise runs the sheet is locked. */
type Handler = () => unknown

export interface ConfirmOptions {
  title: string
  body?: string
  confirmText: string
  cancelText?: string
  destructive?: boolean
  onConfirm: Handler
  /** The user closed the question; not called when another request takes its place. */
  onCancel?: () => void
  /** A third way out, shown above the other two. */
  primaryAction?: {label: string; onPress: Handler}
}

export interface SheetAction {
  key: string
  label: string
  onPress: Handler
  leadingIcon?: IconName
  subtle?: boolean
}

interface ActionSheetOptions {
  title: string
  body?: string
  actions: SheetAction[]
  cancelText?: string
  headerLeftAction?: {icon: IconName; accessibilityLabel: string; onPress: () => void}
}

export type ConfirmRequest = {kind: 'confirm'} & ConfirmOptions
export type ActionRequest = {kind: 'action'} & ActionSheetOptions

export type SheetRequest = {kind: 'idle'} | ConfirmRequest | ActionRequest

interface ConfirmSheetStore {
  state: SheetRequest
  /** Tells one request from the next, even if both look the same. */
  seq: number
  showConfirm: (options: ConfirmOptions) => void
  showActionSheet: (options: ActionSheetOptions) => void
  dismiss: () => void
}

export const useConfirmSheetStore = create<ConfirmSheetStore>(set => {
  const show = (state: SheetRequest) => set(({seq}) => ({state, seq: seq + 1}))
  return {
    state: {kind: 'idle'},
    seq: 0,
    showConfirm: options => show({...options, kind: 'confirm'}),
    showActionSheet: options => show({...options, kind: 'action'}),
    dismiss: () => show({kind: 'idle'}),
  }
})

// What someone was asked must not stand over the sign-in screen once their session has ended.
onIdentityChange(() => {
  if (!currentIdentity()) useConfirmSheetStore.getState().dismiss()
})

/** Asks a question; it takes the place of whatever the sheet shows. */
export const showConfirm = (options: ConfirmOptions) => useConfirmSheetStore.getState().showConfirm(options)

/** For a question that was long in coming: another that stands there by then is answered first, and the same isn't asked twice. */
export function showConfirmNext(question: ConfirmOptions) {
  const {getState, subscribe} = useConfirmSheetStore
  const identity = currentIdentity()
  function showIfFree() {
    const {state} = getState()
    if (state.kind === 'confirm' && state.body !== question.body) return
    stop()
    if (state.kind !== 'confirm' && identity === currentIdentity()) showConfirm(question)
  }
  const stop = subscribe(showIfFree)
  showIfFree()
}

/** Offers a list of actions; it takes the place of whatever the sheet shows. */
export const showActionSheet = (options: ActionSheetOptions) => useConfirmSheetStore.getState().showActionSheet(options)

/**
 * `showConfirm` for who has to go on afterwards: tells whether the question was confirmed, once `onConfirm` has ended.
 * A question whose place another takes counts as declined.
 */
export function askToConfirm({onConfirm, ...question}: Omit<ConfirmOptions, 'onConfirm' | 'onCancel'> & {onConfirm?: Handler}) {
  return new Promise<boolean>(resolve => {
    let acting: Promise<unknown> | undefined
    showConfirm({...question, onConfirm: () => (acting = Promise.resolve().then(onConfirm))})
    const stop = useConfirmSheetStore.subscribe(() => {
      stop()
      resolve(acting ? Promise.allSettled([acting]).then(() => true) : false)
    })
  })
}
