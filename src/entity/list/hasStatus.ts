/** What `belongs` in a list that shows one status, some, or all. */
export const hasStatus =
  (wanted: string | string[] | undefined) =>
  ({status}: {status?: string | null}) =>
    !wanted || [wanted].flat().includes(status ?? '')
