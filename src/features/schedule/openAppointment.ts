import {router} from 'expo-router'

export const openAppointment = ({id}: {id: string}) => router.navigate({pathname: '/schedule/[id]', params: {id}})
