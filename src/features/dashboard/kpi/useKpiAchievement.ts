import {useLoaded} from '@/entity/loading/useLoaded'
import {getKpiAchievement} from './kpiService'

/** The month is the device's. A screen that stays open into the next month loads that one when it is next drawn. */
export function useKpiAchievement() {
  // The compiler would read the clock once and keep it.
  'use no memo'
  const now = new Date()
  const period = {year: now.getFullYear(), month: now.getMonth() + 1}
  const {data = {}, loading, error, reload} = useLoaded(period, () => getKpiAchievement(period))
  return {...period, data, loading, error, reload}
}
