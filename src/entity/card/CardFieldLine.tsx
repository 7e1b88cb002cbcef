import type {ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {CardFieldRow} from '@/entity/cardFields/cardFields'
import type {DisplayTag} from '@/entity/tags/tags'
import {maskPhone} from './maskPhone'

interface CardFieldLineProps {
  row: CardFieldRow
  onCall: (phone: string) => void
  onOpenMap: (address: string) => void
}

/** One line of a card; telephone numbers and addresses can be tapped. */
export function CardFieldLine({row, onCall, onOpenMap}: CardFieldLineProps) {
  const t = useT()
  const {primary, textTertiary} = useColors()
  if (row.kind === 'tags') return <TagLine tags={row.tags} />
  const {kind, icon, text} = row
  const shown = kind === 'phone' ? maskPhone(text) : text
  const line = (
    <>
      <DvIcon name={icon} size={13} color={kind === 'phone' ? primary : textTertiary} />
      <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.text}>
        {shown}
      </DvText>
    </>
  )
  if (kind === 'phone') {
    // Voice control names a button by what it shows, so the label ends with that.
    return (
      <TapLine label={`${t('contact.callPhone', {phone: text})}, ${shown}`} onPress={() => onCall(text)}>
        {line}
      </TapLine>
    )
  }
  if (kind === 'address') {
    return (
      <TapLine label={t('contact.openMap')} onPress={() => onOpenMap(text)}>
        {line}
      </TapLine>
    )
  }
  return <View style={styles.line}>{line}</View>
}

function TapLine({label, onPress, children}: {label: string; onPress: () => void; children: ReactNode}) {
  return (
    <Pressable
      onPress={onPress}
      hitSlop={4}
      accessibilityRole="button"
      accessibilityLabel={label}
      // The card is one stop for a screen reader and offers this among its actions.
      importantForAccessibility="no"
      style={({pressed}) => [styles.line, styles.tapLine, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  )
}

const SHOWN_TAGS = 3

function TagLine({tags}: {tags: DisplayTag[]}) {
  const {textSecondary, bgHover} = useColors()
  const more = tags.length - SHOWN_TAGS
  return (
    <View style={styles.tags}>
      {tags.slice(0, SHOWN_TAGS).map(({id, name, color}) => (
        <DvText
          key={id}
          size="2xs"
          weight="medium"
          numberOfLines={1}
          style={[
            styles.tag,
            {color: color ?? textSecondary, borderColor: color ?? 'transparent'},
            !color && {backgroundColor: bgHover},
          ]}
        >
          {name}
        </DvText>
      ))}
      {more > 0 && (
        <DvText size="2xs" color="tertiary">
          {`+${more}`}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  tapLine: {alignSelf: 'flex-start', maxWidth: '100%'},
  pressed: {opacity: 0.6},
  text: {flexShrink: 1},
  tags: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6},
  tag: {
    maxWidth: '100%',
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: tokens.radius.sm,
    lineHeight: 16,
  },
})
