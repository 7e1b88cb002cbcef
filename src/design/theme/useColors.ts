import {useSyncExternalStore} from 'react'
import {Appearance, processColor} from 'react-native'
import {create} from 'zustand'
import {useThemeStore, type BrandTheme, type ResolvedScheme, type ThemeMode} from '@/core/device/themeStore'
import {tokens, type ThemeColors} from './tokens'

export function resolveScheme(mode: ThemeMode, device: string | null | undefined): ResolvedScheme {
  if (mode === 'dark' || mode === 'light') return mode
  return device === 'dark' ? 'dark' : 'light'
}

const BRAND_COLORS = ['primary', 'primaryHover', 'primaryLight', 'primaryText', 'infoText', 'infoBg'] as const

/** The control library throws on a colour that it cannot read. */
const isColor = (value: unknown) => typeof value === 'string' && typeof processColor(value) === 'number'

/** The tenant's brand replaces seven colours; the fill of buttons and the status colours stay. */
function overlay(colors: ThemeColors, brand: BrandTheme[ResolvedScheme] | null): ThemeColors {
  if (!brand) return colors
  const branded = {...colors}
  for (const name of BRAND_COLORS) if (isColor(brand[name])) branded[name] = brand[name]
  if (isColor(brand.primary)) branded.info = brand.primary
  return branded
}

interface Look {
  scheme: ResolvedScheme
  colors: ThemeColors
}

function lookInForce(): Look {
  const {mode, brandTheme} = useThemeStore.getState()
  const scheme = resolveScheme(mode, Appearance.getColorScheme())
  return {scheme, colors: overlay(tokens.colors[scheme], brandTheme?.[scheme] ?? null)}
}

/** One for all: a card in a list has a dozen pieces, and each would listen to the device and mix the colours anew. */
const useLook = create(lookInForce)
const followDeviceAndTheme = () => useLook.setState(lookInForce())
Appearance.addChangeListener(followDeviceAndTheme)
useThemeStore.subscribe(followDeviceAndTheme)

export const useResolvedScheme = (): ResolvedScheme => useLook(look => look.scheme)

const colorsInForce = () => useLook.getState().colors

/** The colours in force: scheme and brand. Every component takes its colours from here. */
export const useColors = (): ThemeColors => useSyncExternalStore(useLook.subscribe, colorsInForce, colorsInForce)
