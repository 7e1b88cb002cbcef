/** The route of a list with a quick filter, which `useQuickFilterParam` takes there. Make it anew for every press. */
export const withQuickFilter = <Path extends string>(pathname: Path, quickFilter: string) => ({
  pathname,
  params: {quickFilter, qfNonce: String(Date.now())},
})
