import {buildWeb} from '../scripts/prepare'

/** All workers serve the same build, made once from the sources as they are now. */
export default async function globalSetup() {
  process.env.WEB_BUILD ??= await buildWeb()
}
