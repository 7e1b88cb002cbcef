// The way back to the server that this script came from.
const {standIn} = window.google.maps
const {origin} = new URL(document.currentScript.src)

/** Null when the server can't be reached. */
standIn.ask = (path, query) =>
  fetch(`${origin}/maps/${path}?${new URLSearchParams({...query, language: standIn.language})}`).catch(() => null)
