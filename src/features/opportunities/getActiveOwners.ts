import {getOwnerOptions, withoutInactive} from '@/entity/pickers/userOptionService'

/** Who may own an opportunity today. */
export const getActiveOwners = () => getOwnerOptions('opportunities').then(withoutInactive)
