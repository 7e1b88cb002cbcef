import {create} from 'zustand'

interface AIFloatingState {
  sheetOpen: boolean
  /** "result" while an answer is waiting. */
  mode: string
  hasUnread: boolean
  voiceMode: boolean
  /** Whether the floating button may be shown; a record's page hides it. */
  visible: boolean
  prefillText: string
  /** Where the sheet was opened from. */
  openContext: Record<string, unknown> | null
  llmAvailable: boolean
  open: (prefillText?: string) => void
  openWithPrompt: (prefillText?: string, context?: Record<string, unknown>) => void
  openWithVoice: () => void
  close: () => void
  setMode: (mode: string) => void
  setVisible: (visible: boolean) => void
  setLlmAvailable: (llmAvailable: boolean) => void
  markRead: () => void
  clearPrefill: () => void
}

const CLOSED = {sheetOpen: false, voiceMode: false, prefillText: '', openContext: null}
const OPENED = {...CLOSED, sheetOpen: true, hasUnread: false}

/** The state of the floating assistant, which no screen draws yet. */
export const useAIFloatingStore = create<AIFloatingState>(set => ({
  ...CLOSED,
  mode: 'idle',
  hasUnread: false,
  visible: true,
  llmAvailable: true,
  open: (prefillText = '') => set({...OPENED, prefillText}),
  openWithPrompt: (prefillText = '', openContext = {}) => set({...OPENED, prefillText, openContext}),
  openWithVoice: () => set({...OPENED, voiceMode: true}),
  close: () => set(CLOSED),
  setMode: mode => set({mode, hasUnread: mode === 'result'}),
  setVisible: visible => set({visible}),
  setLlmAvailable: llmAvailable => set({llmAvailable}),
  markRead: () => set({hasUnread: false}),
  clearPrefill: () => set({prefillText: ''}),
}))
