/** What `belongs` in a list that shows one status, or all. */
export const hasStatus =
  (wanted: string | undefined) =>
  ({status}: {status?: string | null}) =>
    !wanted || status === wanted
