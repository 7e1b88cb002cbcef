/** Every visual constant of the app. Colours are read through `useColors()`, which adds scheme and brand. */

const palette = {
  primary: '#C6A15B',
  primaryHover: '#A9884A',
  primaryStrong: '#A9884A',
  primaryLight: '#DFC396',
  primaryText: '#FFFFFF',
  primaryDeep: '#8C6522',
  primarySoft: '#E9D19A',
  purple: '#6366F1',
  success: '#10B981',
  successText: '#047857',
  successBg: '#ECFDF5',
  warning: '#F59E0B',
  warningText: '#B45309',
  warningBg: '#FFFBEB',
  danger: '#EF4444',
  dangerText: '#B91C1C',
  dangerBg: '#FEF2F2',
  info: '#C6A15B',
  infoText: '#A9884A',
  infoBg: '#F9F3EA',
  accent: '#0EA5E9',
  accentText: '#0369A1',
  accentBg: '#E0F2FE',
}

const light = {
  textTitle: '#0F172A',
  textPrimary: '#1E293B',
  textSecondary: '#475569',
  textTertiary: '#94A3B8',
  textPlaceholder: '#A1A1AA',
  textInverse: '#FFFFFF',
  bgPage: '#F8FAFC',
  bgCard: '#FFFFFF',
  bgHover: '#F1F5F9',
  bgActive: '#E2E8F0',
  borderColor: '#E2E8F0',
  borderColorLight: '#F1F5F9',
  borderHairline: '#EEF1F6',
  divider: '#F1F5F9',
  primaryFaint: '#E0E7FF',
  ...palette,
}

/** The colours of one scheme. */
export type ThemeColors = typeof light

const dark: ThemeColors = {
  textTitle: '#F8FAFC',
  textPrimary: '#E2E8F0',
  textSecondary: '#94A3B8',
  textTertiary: '#64748B',
  textPlaceholder: '#64748B',
  textInverse: '#0F172A',
  bgPage: '#0F172A',
  bgCard: '#1E293B',
  bgHover: '#334155',
  bgActive: '#475569',
  borderColor: '#334155',
  borderColorLight: '#2B394E',
  borderHairline: '#2B394E',
  divider: '#2B394E',
  primaryFaint: '#312E81',
  ...palette,
  // The palette's pale grounds would glare here, and its deep texts could not be read.
  successText: '#6EE7B7',
  successBg: '#173F3F',
  warningText: '#FCD34D',
  warningBg: '#3B3526',
  dangerText: '#FCA5A5',
  dangerBg: '#432A38',
  infoText: palette.primaryLight,
  infoBg: '#35373A',
  accentText: '#7DD3FC',
  accentBg: '#1B3C57',
}

const shadow = (opacity: number, radius: number, y: number, elevation: number) => ({
  shadowColor: '#000000',
  shadowOpacity: opacity,
  shadowRadius: radius,
  shadowOffset: {width: 0, height: y},
  elevation,
})

export const tokens = {
  colors: {palette, light, dark},
  spacing: {xs: 4, sm: 8, md: 12, base: 16, lg: 20, xl: 24, '2xl': 32, '3xl': 48, section: 32, page: 48},
  radius: {sm: 4, md: 6, lg: 8, xl: 12, card: 12, button: 8, pill: 999},
  fontSize: {'2xs': 11, xs: 12, sm: 13, base: 14, lg: 16, xl: 18, '2xl': 20, '3xl': 24, '4xl': 28},
  fontWeight: {regular: '400', medium: '500', semibold: '600', bold: '700'},
  lineHeight: {tight: 1.25, normal: 1.5, relaxed: 1.75},
  fontFamily: {sans: 'sans-serif', mono: 'monospace', display: 'sans-serif-medium'},
  shadow: {
    xs: shadow(0.04, 2, 1, 1),
    sm: shadow(0.04, 3, 1, 2),
    md: shadow(0.08, 12, 4, 4),
    lg: shadow(0.08, 24, 8, 8),
    xl: shadow(0.12, 40, 20, 12),
    up: shadow(0.06, 12, -2, 3),
  },
  // Durations in ms; `out` is a cubic Bézier curve (see motion.ts).
  motion: {fast: 150, base: 200, slow: 300, out: [0.2, 0, 0, 1]},
  touchTarget: {min: 44},
  layout: {maxContentWidth: 800, bottomTabInset: 80, breakpoint: 768},
  zIndex: {drawer: 100, modal: 200, toast: 300, snackbar: 400},
} as const

export type Spacing = keyof typeof tokens.spacing
export type Radius = keyof typeof tokens.radius
export type FontSize = keyof typeof tokens.fontSize
export type FontWeight = keyof typeof tokens.fontWeight
export type Shadow = 'none' | keyof typeof tokens.shadow

export const shadowStyle = (shadow: Shadow) => (shadow === 'none' ? null : tokens.shadow[shadow])

/** Light colours for what follows neither scheme nor brand, such as the snackbar's kinds. */
export const dvColors = {
  primary: palette.primary,
  primaryHover: palette.primaryHover,
  primaryLight: palette.primaryLight,
  primaryText: palette.primaryText,
  background: light.bgPage,
  surface: light.bgCard,
  surfaceVariant: light.bgHover,
  text: light.textPrimary,
  textSecondary: light.textSecondary,
  textTertiary: light.textTertiary,
  border: light.borderColor,
  divider: light.divider,
  success: palette.success,
  warning: palette.warning,
  error: palette.danger,
  info: palette.info,
}
