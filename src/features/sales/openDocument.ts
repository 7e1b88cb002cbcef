import {router} from 'expo-router'
import type {SalesEntity} from './salesDocument'

export const openDocument = (entity: SalesEntity, id: string) => router.navigate({pathname: `/${entity}/[id]`, params: {id}})
