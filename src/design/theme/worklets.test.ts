import {existsSync, readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {transformFileSync} from '@babel/core'

const sources = path.join(__dirname, '../..')
const caller = {name: 'metro', platform: 'android'}

const compiled = new Map<string, string>()

function compile(file: string) {
  const code = compiled.get(file) ?? transformFileSync(file, {caller})?.code ?? ''
  compiled.set(file, code)
  return code
}

/** The file of ours that defines what `file` calls `name`; none for a library's. */
function definitionOf(name: string, file: string) {
  const [, from] = new RegExp(`import \\{[^}]*\\b${name}\\b[^}]*\\} from '(.+)'`).exec(readFileSync(file, 'utf8')) ?? []
  if (!from) return file
  const target = from.startsWith('@/') ? path.join(sources, from.slice(2)) : path.join(path.dirname(file), from)
  return [`${target}.ts`, `${target}.tsx`].find(existsSync)
}

/** What the animations of a file call, although it is no worklet. */
function wrongCallsOf(file: string) {
  const worklets = [...compile(file).matchAll(/\bcode:"(.*?const\{(.*?)\}=this\.__closure.*?)",location:/g)]
  return worklets.flatMap(([, code = '', captured = '']) =>
    captured.split(',').filter(name => {
      const definition = new RegExp(`[^.\\w]${name}\\(`).test(code) && definitionOf(name, file)
      const plain = new RegExp(`\\b${name}=(function\\(|\\(?[\\w,]*\\)?=>)|function ${name}\\(`)
      return definition && plain.test(compile(definition))
    }),
  )
}

// A browser has one thread and never complains; a phone ends the app.
it('lets animations call only what can run on the second thread', () => {
  const files = readdirSync(sources, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .map(file => path.join(sources, file))
    .filter(file => readFileSync(file, 'utf8').includes("from 'react-native-reanimated'"))
  const wrong = files.map(file => ({file: path.basename(file), calls: wrongCallsOf(file)}))
  expect(wrong.filter(({calls}) => calls.length > 0)).toEqual([])
})
