import {router} from 'expo-router'

export const openDispatch = (id: string) => router.push({pathname: '/dispatch/[id]', params: {id}})
