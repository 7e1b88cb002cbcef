import type {ReactNode} from 'react'
import {Animated, Platform, StyleSheet, View} from 'react-native'
import {Portal} from 'react-native-paper'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {DrawingNet} from './DrawingNet'
import {useAppearance} from './useAppearance'
import {useColors} from '@/design/theme/useColors'
import {useLayer} from './useLayer'

interface DvDialogProps {
  title: string
  /** What the back key does: nothing without it. */
  onBack?: () => void
  children: ReactNode
}

/** A card over the whole app, open as long as it is mounted. Toasts show above it, as they do above sheets. */
export function DvDialog({title, onBack, children}: DvDialogProps) {
  const {bgCard} = useColors()
  const opacity = useAppearance(true, 'base')
  const {layer, titleRef} = useLayer(true, () => onBack?.())

  return (
    <Portal>
      <Animated.View {...layer} style={[styles.backdrop, {opacity}]}>
        <View
          role="dialog"
          aria-modal
          // On Android a named container would be read as one piece, without its texts.
          aria-label={Platform.OS === 'web' ? title : undefined}
          style={[styles.card, {backgroundColor: bgCard}]}
        >
          <DrawingNet scope="dialog.draw" frame={notice => <Failed onBack={onBack}>{notice}</Failed>}>
            <DvText ref={titleRef} role="heading" variant="h2" weight="bold" color="title">
              {title}
            </DvText>
            {children}
          </DrawingNet>
        </View>
      </Animated.View>
    </Portal>
  )
}

/** The dialog's own buttons have gone with its content. */
function Failed({onBack, children}: Omit<DvDialogProps, 'title'>) {
  const t = useT()
  return (
    <>
      {children}
      {onBack && (
        <DvButton variant="outlined" fullWidth onPress={onBack}>
          {t('common.cancel')}
        </DvButton>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: tokens.spacing.xl,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  card: {
    width: '100%',
    maxWidth: 360,
    // In a small window the content gives way, see the text of an update.
    maxHeight: '100%',
    gap: tokens.spacing.md,
    padding: tokens.spacing.lg,
    borderRadius: tokens.radius.xl,
  },
})
