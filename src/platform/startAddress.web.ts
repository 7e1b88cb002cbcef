const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
let reloadedAtRoot = ['reload', 'back_forward'].includes(navigation?.type ?? '') && location.pathname === '/'

/** The start page always moves on, so a page that was reloaded at "/" can only have been the customers tab. */
export function reloadedOnCustomers() {
  const answer = reloadedAtRoot
  setTimeout(() => {
    reloadedAtRoot = false
  }, 0)
  return answer
}
