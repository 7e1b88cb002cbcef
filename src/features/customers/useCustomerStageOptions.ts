import {createFieldOptions, useFieldOptions} from '@/entity/status/createFieldOptions'

const stages = createFieldOptions('customers', 'status')

export const fetchCustomerStageOptions = stages.fetchOptions

/** The stages that a customer can be in. */
export const useCustomerStageOptions = () => useFieldOptions(stages)
