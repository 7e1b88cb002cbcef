import {useEffect, useRef} from 'react'
import {trackEvent} from '@/core/feedback/eventRing'
import {highestSeverity} from './highestSeverity'
import type {BriefingItem} from './summaryService'

/** Records that a briefing was shown, unless only its words differ from the last one. */
export function useBriefingReport(items: BriefingItem[] | undefined) {
  const reported = useRef('')
  useEffect(() => {
    if (!items?.length) return
    const signature = items.map(item => `${item.severity ?? 'normal'}:${item.relatedCustomerId ?? ''}`).join('|')
    if (signature === reported.current) return
    reported.current = signature
    trackEvent('home.briefing.shown', {severity: highestSeverity(items), count: items.length})
  }, [items])
}
