import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {router, type Href} from 'expo-router'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {ChatTexts} from './chatTexts'

interface ChatHeaderProps {
  texts: Pick<ChatTexts, 'closedBadge' | 'cardTitle'>
  title: string
  /** Before the title, such as the platform's logo. */
  icon?: ReactNode
  closed: boolean
  autoTranslate: boolean
  onAutoTranslate: (on: boolean) => void
  cardPath: string
  /** Without it there is no button for it. */
  onMore?: () => void
}

export function ChatHeader({texts, title, icon, closed, autoTranslate, onAutoTranslate, cardPath, onMore}: ChatHeaderProps) {
  const t = useT()
  const {bgCard, divider, primary, textSecondary} = useColors()
  return (
    <View style={[styles.header, {backgroundColor: bgCard, borderBottomColor: divider}]}>
      <DvIconButton icon="chevron-back" size={24} label={t('common.back')} onPress={goBack} />
      {icon && <View style={styles.icon}>{icon}</View>}
      <View style={styles.titles}>
        <DvText size="lg" weight="semibold" color="title" numberOfLines={1} role="heading">
          {title}
        </DvText>
        {closed && (
          <DvText variant="caption" color="warning" numberOfLines={1}>
            {t(texts.closedBadge)}
          </DvText>
        )}
      </View>
      <DvIconButton
        icon="language"
        label={t('inbox.autoTranslate')}
        color={autoTranslate ? primary : textSecondary}
        onPress={() => onAutoTranslate(!autoTranslate)}
      />
      <DvIconButton
        icon="person-circle-outline"
        label={t(texts.cardTitle)}
        color={textSecondary}
        onPress={() => router.navigate(cardPath as Href)}
      />
      {onMore && <DvIconButton icon="ellipsis-horizontal" label={t('common.more')} color={textSecondary} onPress={onMore} />}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: tokens.spacing.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  icon: {marginEnd: tokens.spacing.sm},
  titles: {flex: 1},
})
