import {MD3DarkTheme, MD3LightTheme} from 'react-native-paper'
import type {ResolvedScheme} from '@/core/device/themeStore'
import {tokens, type ThemeColors} from './tokens'

const {palette, light, dark} = tokens.colors

const surfaces = (colors: ThemeColors) => ({
  onPrimary: palette.primaryText,
  secondary: palette.primaryHover,
  onSecondary: palette.primaryText,
  background: colors.bgPage,
  onBackground: colors.textPrimary,
  surface: colors.bgCard,
  onSurface: colors.textPrimary,
  surfaceVariant: colors.bgHover,
  onSurfaceVariant: colors.textSecondary,
  surfaceDisabled: colors.bgHover,
  onSurfaceDisabled: colors.textPlaceholder,
  outline: colors.borderColor,
  outlineVariant: colors.borderColorLight,
  error: palette.danger,
  onError: palette.primaryText,
  errorContainer: palette.dangerBg,
  onErrorContainer: palette.dangerText,
})

export const paperLightTheme = {
  ...MD3LightTheme,
  colors: {
    ...MD3LightTheme.colors,
    ...surfaces(light),
    primary: palette.primary,
    primaryContainer: palette.infoBg,
    onPrimaryContainer: palette.primaryHover,
  },
}

const paperDarkTheme = {
  ...MD3DarkTheme,
  colors: {
    ...MD3DarkTheme.colors,
    ...surfaces(dark),
    primary: palette.primaryLight,
    primaryContainer: palette.primaryHover,
    onPrimaryContainer: palette.primaryText,
  },
}

export const pickPaperTheme = (scheme: ResolvedScheme) => (scheme === 'dark' ? paperDarkTheme : paperLightTheme)
