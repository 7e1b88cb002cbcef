/** A restarted app opens at its start, not at the page that was open. */
export async function restart() {
  window.location.assign('/')
}
