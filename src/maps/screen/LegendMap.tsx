import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvSpinner} from '@/design/content/DvSpinner'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

interface LegendMapProps {
  height: number
  loading: boolean
  legend: ReactNode
  /** The map's host. */
  children: ReactNode
}

/** A map with a legend in its corner, and a cover while what it shows is being loaded. */
export function LegendMap({height, loading, legend, children}: LegendMapProps) {
  const styles = useStyles()
  return (
    <View style={{height}}>
      {children}
      {loading && (
        <View style={[StyleSheet.absoluteFill, styles.cover]}>
          <DvSpinner />
        </View>
      )}
      <View style={styles.legend}>{legend}</View>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  cover: {justifyContent: 'center', backgroundColor: `${colors.bgPage}99`},
  legend: {
    position: 'absolute',
    bottom: tokens.spacing.sm,
    start: tokens.spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.sm,
    borderRadius: tokens.radius.sm,
    backgroundColor: colors.bgCard,
    pointerEvents: 'none',
  },
}))
