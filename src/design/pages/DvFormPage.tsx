import type {ReactNode, Ref} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {PageFrame, type PageProps} from './PageFrame'
import {tokens} from '@/design/theme/tokens'
import {useKeyboardHeight} from '@/design/layers/useKeyboardHeight'
import {usePageInsets} from './usePageInsets'

export interface DvFormPageProps extends PageProps {
  children: ReactNode
  /** Of `useScrollToError`. */
  scrollRef?: Ref<ScrollView>
}

/** The form and its bottom bar stay above the keyboard; a tap beside the fields puts the keyboard away. */
export function DvFormPage({children, scrollRef, ...page}: DvFormPageProps) {
  const keyboard = useKeyboardHeight()
  const insets = usePageInsets(Boolean(page.bottomBar))
  return (
    <PageFrame {...page} keyboard={keyboard}>
      <ScrollView
        ref={scrollRef}
        style={styles.scroll}
        contentContainerStyle={[insets, styles.content]}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </ScrollView>
    </PageFrame>
  )
}

const styles = StyleSheet.create({scroll: {flex: 1}, content: {gap: tokens.spacing.base}})
