import {router} from 'expo-router'

export const openDispatch = (id: string) => router.navigate({pathname: '/dispatch/[id]', params: {id}})
