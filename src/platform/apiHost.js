// Plain JavaScript, since app.config.js reads it before anything is compiled.

const HOST = /^(\[[0-9a-f:]+\]|[a-z0-9-]+(\.[a-z0-9-]+)*)(:\d{1,5})?$/i

/**
 * Passes a host on, and refuses anything else.
 * @param {string | undefined} host
 */
function requireHost(host = '') {
  if (HOST.test(host)) return host
  throw new Error(`EXPO_PUBLIC_API_HOST must be the API server's host, like "crm.example.com" or "localhost:4000", not "${host}".`)
}

module.exports = {requireHost}
