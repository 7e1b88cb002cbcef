import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, pageOf} from '../answers'
import {matches} from '../matching'
import {inMoneyOf} from '../money'
import type {World} from '../world'

const MATERIALS = ['Oak', 'Walnut', 'Ash', 'Teak', 'Maple']

const KINDS: [name: string, category: string, specification: string | null, unit: string, price: number][] = [
  ['flooring', 'Floors', '190 × 14 mm, oiled', 'm²', 240],
  ['skirting', 'Floors', '80 mm', 'm', 32.5],
  ['base cabinet', 'Kitchens', '600 mm, soft close', 'piece', 1450],
  ['wall cabinet', 'Kitchens', '600 mm', 'piece', 980],
  ['worktop', 'Kitchens', '40 mm', 'm', 760],
  ['wardrobe', 'Bedrooms', 'Three doors', 'piece', 6200],
  ['door', 'Doors', '900 × 2100 mm', 'piece', 2100],
  ['wall panel', 'Walls', null, 'm²', 185],
]

const oddities: Record<string, {unitPrice?: null; isActive?: false}> = {
  'Walnut wall panel': {unitPrice: null},
  'Teak door': {isActive: false},
}

/** Every workspace sells the same. */
export const products = MATERIALS.flatMap((material, grade) =>
  KINDS.map(([kind, category, specification, unit, price], i) => {
    const serial = 101 + grade * KINDS.length + i
    const name = `${material} ${kind}`
    const unitPrice = (price * (10 + grade)) / 10
    return {id: `pr${serial}`, code: `P-${serial}`, name, category, specification, unit, unitPrice, isActive: true, ...oddities[name]}
  }),
)

export const productRoutes = (world: World) =>
  new Hono<Env>().get('/', signedIn(world), c => {
    const {keyword, category, isActive} = c.req.query()
    const found = products.filter(
      product =>
        (!keyword || matches(keyword, [product.name, product.code])) &&
        (!category || product.category === category) &&
        (!isActive || String(product.isActive) === isActive),
    )
    const {id} = c.get('session').workspace
    return ok(c, pageOf(c, found.map(product => inMoneyOf(id, product))))
  })
