import {createFieldOptions, useFieldOptions} from '@/entity/status/createFieldOptions'

const statuses = createFieldOptions('leads', 'status')

export const fetchLeadStatusOptions = statuses.fetchOptions

/** The statuses of a lead, as the workspace names them. */
export const useLeadStatusOptions = () => useFieldOptions(statuses)
