import {router} from 'expo-router'

export const openAppointment = ({id}: {id: string}) => router.push({pathname: '/schedule/[id]', params: {id}})
