import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {givenParams} from '@/core/http/givenParams'
import {fieldsIn, pageWith, textOrNull, withTexts} from '@/core/http/listIn'
import {readNumber} from '@/design/inputs/readNumber'

export interface ProductRecord {
  id: string
  name: string
  code: string | null
  category: string | null
  specification: string | null
  unit: string | null
  unitPrice: number | null
}

interface ProductFilter {
  keyword?: string
  category?: string
  isActive?: boolean
  page?: number
  pageSize?: number
}

const buildProductQuery = ({keyword, category, isActive, page, pageSize}: ProductFilter) =>
  givenParams({keyword, category, isActive: isActive?.toString(), page: page || undefined, pageSize: pageSize || undefined})

const toNumberOrNull = (value: unknown) => readNumber(String(value)) ?? null

function mapProduct(product: unknown): ProductRecord {
  const {id, name, code, category, specification, unit, unitPrice} = fieldsIn(product)
  return {
    id: String(id ?? ''),
    name: textOrNull(name) ?? '',
    code: textOrNull(code),
    category: textOrNull(category),
    specification: textOrNull(specification),
    unit: textOrNull(unit),
    unitPrice: toNumberOrNull(unitPrice),
  }
}

export async function listProducts(filter: ProductFilter = {}) {
  const answer = await apiClient.get('/products', {params: buildProductQuery(filter)})
  const page = pageWith(answerDataOrBody(answer), withTexts<object>())
  return {...page, records: page.records.map(mapProduct)}
}
