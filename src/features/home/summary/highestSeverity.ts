import type {BriefingItem} from './summaryService'

/** Of a briefing, or of one line; a severity that is unknown counts as "normal". */
export const highestSeverity = (items: BriefingItem[]) =>
  (['critical', 'warning'] as const).find(high => items.some(({severity}) => severity === high)) ?? 'normal'
