import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {Hono, type Context} from 'hono'
import {cors} from 'hono/cors'
import {addressesAt, placesNamedIn, suggestions, towns} from './gazetteer'

const SCRIPT = path.join(__dirname, 'script')
const JAVASCRIPT = {'Content-Type': 'text/javascript; charset=utf-8', 'Cache-Control': 'no-cache'}

const languageOf = (c: Context) => (['zh', 'vi', 'ar'] as const).find(code => code === c.req.query('language')) ?? 'en'

/** The files of the folder "script" in the order of their names, each in a block of its own. */
function mapsScript(c: Context) {
  const {key, libraries = '', callback} = c.req.query()
  const language = languageOf(c)
  const given = JSON.stringify({key, libraries, callback, language, towns: towns(language)})
  const files = readdirSync(SCRIPT).sort()
  return [
    `window.google = {maps: {standIn: ${given}}}`,
    ...files.map(file => `{\n${readFileSync(path.join(SCRIPT, file), 'utf8')}}`),
  ].join(';\n')
}

/**
 * What the map pages use of a maps service, for the key "sample". The tests' `control` knows its calls, too:
 * `holdNext('/maps/geocode')` holds an address back, `failNext('/maps/key', {status: 403})` rejects the key.
 */
export const mapsStandIn = new Hono()
  .basePath('/maps')
  .use(cors())
  .get('/api/js', c => c.body(mapsScript(c), 200, JAVASCRIPT))
  .get('/topojson.js', c => c.body(readFileSync(path.join(__dirname, 'topojson.js'), 'utf8'), 200, JAVASCRIPT))
  .get('/key', c => c.body(null, c.req.query('key') === 'sample' ? 204 : 403))
  .get('/suggest', c => c.json(suggestions(c.req.query('typed') ?? '', languageOf(c))))
  .get('/geocode', c => {
    const {address, lat, lng} = c.req.query()
    return c.json(address ? placesNamedIn(address, languageOf(c)) : addressesAt(Number(lat), Number(lng), languageOf(c)))
  })
