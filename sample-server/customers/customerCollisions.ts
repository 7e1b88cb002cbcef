import {collisionRoutes} from '../entity/collisions'
import type {World} from '../world'
import {customerMatches} from './customerQuery'

export const customerCollisionRoutes = (world: World) =>
  collisionRoutes(world, 'customers', keyword => world.customers.filter(customer => customerMatches(customer, keyword)))
