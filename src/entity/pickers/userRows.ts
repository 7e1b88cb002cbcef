import {containsTyped} from '@/design/picking/containsTyped'
import type {UserOption} from './userOptionService'

/** People in a list to pick from: `{...USER_ROWS}`. */
export const USER_ROWS = {
  keyOf: (user: UserOption) => user.id,
  rowOf: (user: UserOption) => ({label: user.name || user.id}),
  look: 'filled',
} as const

export const matchesName = (user: UserOption, typed: string) => containsTyped([user.name], typed)
