import {useCardActions} from '@/entity/cardActions/useCardActions'

/** The actions on an opportunity outside a list; a list takes `useOpportunityActions`. Opportunities have no scopes. */
export const useOpportunityCardActions = () => useCardActions('opportunity', 'my')
