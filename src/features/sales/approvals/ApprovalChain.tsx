import {StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {TimelineRail} from '@/design/content/TimelineRail'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {ApprovalChainNode} from './approvalRequest'

interface ApprovalChainProps {
  chain?: ApprovalChainNode[]
  currentNodeIndex: number
  finished: boolean
  /** Only then did the level at which it finished approve, too. */
  approved: boolean
}

/** The levels of a request: those that have approved, the one it waits for, and the rest. */
export function ApprovalChain({chain, currentNodeIndex, finished, approved}: ApprovalChainProps) {
  const t = useT()
  const language = useLanguage()
  const {success, primary, borderColor} = useColors()
  if (!chain?.length) return null
  return (
    <View role="list">
      {chain.map(({nodeIndex, name, mode, candidateCount: count}, index) => {
        const isDone = index < currentNodeIndex || (approved && index === currentNodeIndex)
        const isCurrent = !finished && index === currentNodeIndex
        return (
          <TimelineRail
            key={nodeIndex}
            dotColor={isDone ? success : isCurrent ? primary : borderColor}
            hollow={!isDone && !isCurrent}
            isLast={index === chain.length - 1}
          >
            <View style={styles.head}>
              <DvText variant="caption" weight="medium" style={styles.name}>
                {dotted(language, t('approvals.chain.node', {n: nodeIndex + 1}), getLabel(name, language))}
              </DvText>
              {isDone && <DvStatusTag label={t('approvals.chain.done')} variant="success" />}
              {isCurrent && <DvStatusTag label={t('approvals.chain.waiting')} variant="warning" />}
            </View>
            <DvText variant="caption" size="xs" color="tertiary">
              {dotted(
                language,
                t(mode === 'everyone' ? 'approvals.chain.everyone' : 'approvals.chain.anyone'),
                typeof count === 'number' && t('approvals.chain.candidates', {count}),
              )}
            </DvText>
          </TimelineRail>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  head: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: tokens.spacing.sm},
  name: {flexShrink: 1},
})
