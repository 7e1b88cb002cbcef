/** A restarted app opens at its start, not at the page that was open. */
export async function restart() {
  window.location.assign('/')
}

/** Matters only where the system hands links to the app. */
export const wasRestarted = async () => false
