import {useLoaded} from '@/entity/loading/useLoaded'
import {getPublicSeaSettings} from '@/features/customers/publicSeaService'

/** None until they have been read once; they are read each time `enabled` turns true, and stay when it turns false. */
export const usePublicSeaSettings = (enabled: boolean) =>
  useLoaded(null, getPublicSeaSettings, {enabled, keepData: true}).data
