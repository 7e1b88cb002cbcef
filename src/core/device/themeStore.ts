import {create} from 'zustand'

/** The user's choice. */
export type ThemeMode = 'light' | 'dark' | 'system'

/** The scheme in force. */
export type ResolvedScheme = 'light' | 'dark'

interface BrandColors {
  primary: string
  primaryHover: string
  primaryLight: string
  primaryText: string
  infoText: string
  infoBg: string
}

/** The workspace's colours, for the schemes it has chosen any for. */
export type BrandTheme = Partial<Record<ResolvedScheme, BrandColors>>

interface ThemeState {
  mode: ThemeMode
  setMode: (mode: ThemeMode) => void
  brandTheme: BrandTheme | null
  setBrandTheme: (theme: BrandTheme | null) => void
}

export const useThemeStore = create<ThemeState>(set => ({
  mode: 'system',
  setMode: mode => set({mode}),
  brandTheme: null,
  setBrandTheme: brandTheme => set({brandTheme}),
}))
