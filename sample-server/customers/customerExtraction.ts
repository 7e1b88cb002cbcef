import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, type Fields} from '../answers'
import {fieldDefinitions, type FieldDefinition} from '../entity/fieldDefinitions'
import type {World} from '../world'

const LONGEST_TEXT = 2000
const PHONE = /\+\d[\d -]{6,}\d/g
const EMAIL = /[\w.+-]+@[\w-]+(?:\.[\w-]+)+/g
/** "Sarah Khan, purchasing manager, …" */
const LEADING_NAME = /^\p{Lu}[\p{L}'-]+(?: \p{Lu}[\p{L}'-]+)+(?=[,\n]|$)/u
const NOT_FROM_TEXT = ['customerNo', 'status']

type Finding = {value: unknown} | {kind: 'no_match' | 'bad_number' | 'needs_manual'; rawValue: string}

const anyName = (label: object) =>
  Object.values(label)
    .map(name => String(name).replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'))
    .join('|')

function optionsIn(text: string, {type, options}: FieldDefinition) {
  const isNamed = (label: object) => new RegExp(`(?<![a-z])(?:${anyName(label)})(?![a-z])`, 'i').test(text)
  const values = options.filter(({label}) => isNamed(label)).map(({value}) => value)
  return values.length ? {value: type === 'multiSelect' ? values : values[0]} : null
}

/** What "Rooms: 3" says of its field. */
function stated(field: FieldDefinition, rawValue: string): Finding {
  switch (field.type) {
    case 'text':
    case 'textarea':
    case 'email':
    case 'channelAccount':
      return {value: rawValue}
    case 'phone':
      return {value: rawValue.replace(/[ -]/g, '')}
    case 'number':
    case 'duration':
      return Number.isFinite(Number(rawValue)) ? {value: Number(rawValue)} : {kind: 'bad_number', rawValue}
    case 'select':
    case 'multiSelect':
      return optionsIn(rawValue, field) ?? {kind: 'no_match', rawValue}
    default:
      return {kind: 'needs_manual', rawValue}
  }
}

/** What running text says of a field: a phone, an e-mail address, the name of an option, "3 rooms". */
function mentioned(field: FieldDefinition, text: string): Finding | null {
  if (field.options.length) return optionsIn(text, field)
  const patterns: Record<string, RegExp> = {name: LEADING_NAME, phone: PHONE, email: EMAIL}
  const amount = new RegExp(`\\d+(?:\\.\\d+)?(?= ?(?:${anyName(field.label)}))`, 'i')
  const pattern = field.type === 'number' ? amount : patterns[field.key]
  const words = pattern && text.match(pattern)?.[0]
  return words ? stated(field, words) : null
}

function findIn(text: string, field: FieldDefinition) {
  const line = new RegExp(`(?:^|[\\n,;.，；。])\\s*(?:${anyName(field.label)}) ?[:：] *([^\\n;；]+)`, 'i')
  const words = text.match(line)?.[1]?.trim()
  return words ? stated(field, words) : mentioned(field, text)
}

const plain = (value: unknown) => JSON.stringify(value).replace(/\s/g, '').toLowerCase()

/** Plain rules stand in for the language model. */
function extract(text: string, existing: Fields) {
  const extracted: Fields = {}
  const conflicts: Fields[] = []
  const hints: Fields[] = []
  for (const field of fieldDefinitions.customers ?? []) {
    const {key, type, showInForm} = field
    const finding = showInForm && type !== 'computed' && !NOT_FROM_TEXT.includes(key) && findIn(text, field)
    if (!finding) continue
    if ('kind' in finding) hints.push({key, ...finding})
    else if (!(key in existing) || plain(existing[key]) === plain(finding.value)) extracted[key] = finding.value
    else conflicts.push({key, oldValue: existing[key], newValue: finding.value})
  }
  const multipleEntities = [PHONE, EMAIL].every(pattern => new Set(text.match(pattern)).size > 1)
  return {extracted, conflicts, hints, explanation: '', multipleEntities}
}

export const customerExtractionRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).post('/', async c => {
    const body = await bodyOf(c)
    const {text} = requiredTexts(body, 'text')
    if (text.length > LONGEST_TEXT) throw new Refusal(422, 'invalid', {fields: 'text'})
    return ok(c, extract(text, Object(body.existingData) as Fields))
  })
