import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, listIn, withTexts} from '@/core/http/listIn'

export interface KpiAchievementRow {
  metric: string
  /** In percent; it may pass 100 or be negative. */
  achievementRate?: number | string | null
  actualValue?: number | null
  targetValue?: number | null
}

/** By job function, in the server's order. */
export type KpiAchievement = Record<string, KpiAchievementRow[]>

interface AchievementQuery {
  year?: number
  month?: number
  jobFunction?: string
}

const buildAchievementQuery = ({year, month, jobFunction}: AchievementQuery) => ({
  ...(year ? {year} : {}),
  ...(month ? {month} : {}),
  ...(jobFunction ? {jobFunction} : {}),
})

export async function getKpiAchievement(query: AchievementQuery = {}, options?: CallOptions): Promise<KpiAchievement> {
  const answer = await apiClient.get('/kpi-targets/achievement', {...options, params: buildAchievementQuery(query)})
  const groups = Object.entries(fieldsIn(answerDataOrBody(answer)))
  return Object.fromEntries(groups.map(([key, rows]) => [key, listIn(rows, withTexts<KpiAchievementRow>('metric'))]))
}
