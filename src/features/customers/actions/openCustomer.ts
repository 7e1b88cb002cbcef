import {router} from 'expo-router'

export const openCustomer = (id: string) => router.navigate({pathname: '/customers/[id]', params: {id}})
