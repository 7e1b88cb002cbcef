import {ActivityIndicator, Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {pickDocument, pickFromLibrary} from '@/platform/files/pickFile'
import type {AttachmentItem} from './attachmentItem'
import {AttachmentList} from './AttachmentList'
import {useFileUpload} from './useFileUpload'

export interface AttachmentEditorProps {
  value?: AttachmentItem[]
  onChange: (files: AttachmentItem[]) => void
  disabled?: boolean
  /** The last change is being stored. */
  busy?: boolean
}

/** Files to add to and remove from. A `SaveSheet` round it waits for an upload by itself. */
export function AttachmentEditor({value = [], onChange, disabled = false, busy = false}: AttachmentEditorProps) {
  const t = useT()
  const styles = useStyles()
  const {primary} = useColors()
  const {pickAndUpload, working, uploading} = useFileUpload(file => onChange([...value, file]))
  const locked = disabled || busy || working

  return (
    <View style={styles.editor}>
      {value.length > 0 && (
        <AttachmentList
          files={value}
          removeDisabled={locked}
          onRemove={(_, removed) => onChange(value.filter((_file, index) => index !== removed))}
        />
      )}
      <View style={styles.buttons}>
        <PickButton
          icon="image-outline"
          label={t('common.pickImage')}
          disabled={locked}
          onPress={() => pickAndUpload(pickFromLibrary)}
        />
        <PickButton
          icon="document-attach-outline"
          label={t('common.pickDocument')}
          disabled={locked}
          onPress={() => pickAndUpload(pickDocument)}
        />
      </View>
      {uploading && (
        <View aria-live="polite" style={styles.uploading}>
          <ActivityIndicator aria-hidden size={14} color={primary} />
          <DvText variant="caption" color="secondary">
            {t('common.uploading')}
          </DvText>
        </View>
      )}
    </View>
  )
}

interface PickButtonProps {
  icon: IconName
  label: string
  disabled: boolean
  onPress: () => void
}

/** Not a `DvButton`, which would cut these long labels on a narrow phone. */
function PickButton({icon, label, disabled, onPress}: PickButtonProps) {
  const styles = useStyles()
  const {primary} = useColors()
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({pressed}) => [styles.button, (pressed || disabled) && styles.faint]}
    >
      <DvIcon name={icon} size={18} color={primary} />
      <DvText variant="caption" style={styles.label}>
        {label}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  editor: {gap: tokens.spacing.sm},
  // Where the two labels don't fit on one line, each button gets a line, rather than each label two.
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  button: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: tokens.spacing.xs,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.textTertiary,
    borderRadius: tokens.radius.button,
  },
  faint: {opacity: 0.5},
  label: {flexShrink: 1},
  uploading: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
}))
