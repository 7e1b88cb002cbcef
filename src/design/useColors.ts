import {useColorScheme} from 'react-native'
import {useThemeStore, type BrandTheme, type ResolvedScheme, type ThemeMode} from '@/core/themeStore'
import {tokens, type ThemeColors} from './tokens'

export function resolveScheme(mode: ThemeMode, device: string | null | undefined): ResolvedScheme {
  if (mode === 'dark' || mode === 'light') return mode
  return device === 'dark' ? 'dark' : 'light'
}

/** The tenant's brand replaces seven colours; the fill of buttons and the status colours stay. */
export function overlay(colors: ThemeColors, brand: BrandTheme[ResolvedScheme] | null): ThemeColors {
  if (!brand) return colors
  const {primary, primaryHover, primaryLight, primaryText, infoText, infoBg} = brand
  return {...colors, primary, primaryHover, primaryLight, primaryText, info: primary, infoText, infoBg}
}

export function useResolvedScheme(): ResolvedScheme {
  const mode = useThemeStore(state => state.mode)
  return resolveScheme(mode, useColorScheme())
}

/** The colours in force: scheme and brand. Every component takes its colours from here. */
export function useColors(): ThemeColors {
  const scheme = useResolvedScheme()
  const brandTheme = useThemeStore(state => state.brandTheme)
  return overlay(tokens.colors[scheme], brandTheme?.[scheme] ?? null)
}
